namespace Marrowby;

/// <summary>Something that an examinee would like to have.</summary>
public class UniversityGiftModel : BaseModel
{
    public int universityEntryId;
    public int mstItemId;

    /// <summary>The end of its rest.</summary>
    public GameTime enabledAt;

    /// <summary>When it took the place of another wish; only then it rests.</summary>
    public GameTime? redrewAt;

    public bool IsEnable => redrewAt is null || enabledAt <= GameTime.Now;

    public static Promise<List<UniversityGiftModel>> Index() => Api.UniversityEntryApi.Gifts();

    public void Activate() => enabledAt = GameTime.Now;

    public void Update(UniversityGiftModel gift) =>
        (id, universityEntryId, mstItemId, enabledAt, redrewAt) = (gift.id, gift.universityEntryId, gift.mstItemId, gift.enabledAt, gift.redrewAt);
}
