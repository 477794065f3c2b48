using Marrowby;

namespace Model;

/// <summary>A letter with what is attached to it.</summary>
public class LetterModel(Data.Letter data)
{
    private Data.Letter data = data;

    public virtual int Id => data.id;

    public string Title => data.title;

    public string Message => data.message;

    public GameTime SendAt => data.sendAt;

    public MstItem? MstItem => data.mstItemId is { } id ? MstItem.FindById(id) : null;

    public MstFacility? MstDecoration => data.mstDecorationFacilityId is { } id ? Game.Mst.Facilities.FindById(id) : null;

    public int? Money => data.money;

    public int? Crystal => data.crystal;

    public int? MstItemAmount => data.mstItemAmount;

    public int? MstDecorationAmount => data.mstDecorationFacilityAmount;

    public bool ContainsMoney => data.money is not null;

    public bool ContainsCrystal => data.crystal is not null;

    public bool ContainsItem => data.mstItemId is not null;

    public bool ContainsDecoration => data.mstDecorationFacilityId is not null;

    /// <summary>The player has opened it, and has what was attached.</summary>
    public bool AlreadyReceived => data.read;

    public static Promise<List<LetterModel>> Load() => Api.LetterApi.Index();

    /// <summary>It counts as read at once. The answer tells what was attached.</summary>
    public Promise<LetterModel> Receive()
    {
        data.read = true;
        return Api.LetterApi.Receive(this);
    }

    public Promise<LetterModel> Destroy() => Api.LetterApi.Destroy(this);
}
