using System.Text;
using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>A place in a balloon that asks for so many of a thing. Answers are read straight into it.</summary>
public class BalloonCargoModel : BaseModel
{
    public int balloonId;
    public int mstProductId;
    public int amount;

    /// <summary>The points that a helper gets.</summary>
    public int point;

    public bool packed;
    public int? packedUserId;
    public string packedUserName = "";
    public HelpType helpType;

    /// <summary>After a swap it can only be packed from then on.</summary>
    public GameTime? enableAt;

    /// <summary>When it was swapped.</summary>
    public GameTime? redrawAt;

    /// <summary>Who may pack it for its owner.</summary>
    public enum HelpType
    {
        NoHelp = 0,
        FriendHelp = 1,
        GlobalHelp = 2,
    }

    public MstProduct MstProduct => MstProduct.FindById(mstProductId)!;

    public MstItem MstItem => MstItem.FindById(MstProduct.ProductId)!;

    public int RewardPoint => helpType != HelpType.NoHelp ? point : MstProduct.BalloonPoint * amount;

    public int RewardRankPoint => MstProduct.BalloonRankPoint * amount;

    public int RewardExp => MstProduct.BalloonExpPoint * amount;

    public int RewardMoney => MstProduct.BalloonMoney * amount;

    /// <summary>The level that a helper needs.</summary>
    public int RequiredLevel => MstProduct.BalloonRequiredLevel;

    public bool IsPacked => packed;

    public bool IsHelped => packed && helpType != HelpType.NoHelp;

    public bool IsEnable => enableAt is not { } time || time < GameTime.Now;

    public string PackedUserName => packedUserName;

    /// <summary>What the player has of the thing.</summary>
    public ItemModel Stock => Game.User.Items.FindByMstID(MstProduct.ProductId);

    /// <summary>A message that is no record counts as a common refusal.</summary>
    public static Conflict ParseConflict(string text) =>
        text.StartsWith('{') ? JsonStreamDeserializer.Read<Conflict>(Encoding.UTF8.GetBytes(text)) : new Conflict { conflictType = "common", message = text };

    /// <summary>Whether the player may pack it for that owner.</summary>
    public bool IsOpenToHelper(UserProfileModel owner) =>
        helpType != HelpType.NoHelp && Game.User.Level >= RequiredLevel && (owner.IsFriend || helpType != HelpType.FriendHelp);

    public Promise<BalloonModel.Point> Pack(bool isHome, Action<Conflict> onConflict) => Packing(BalloonCargoApi.Pack(this, isHome), onConflict);

    public Promise<BalloonModel.Point> AlchemizePack(bool isHome, Action<Conflict> onConflict) => Packing(BalloonCargoApi.AlchemizePack(this, isHome), onConflict);

    /// <summary>Asking for no help takes a call back.</summary>
    public Promise<Unit> Help(HelpType help, Action<Conflict> onConflict) =>
        BalloonCargoApi.Help(this, help).Done(_ => helpType = help).Conflict(text => onConflict(Follow(text)));

    /// <summary>Swaps it for another, which takes a while to come.</summary>
    public Promise<BalloonCargoModel> Redraw(Action<string> onConflict) =>
        BalloonCargoApi.Redraw(this).Done(Copy).Conflict(text => onConflict(ParseConflict(text).message));

    /// <summary>Ends that wait, for crystals.</summary>
    public Promise<Unit> Ready(Action<string> onConflict) =>
        BalloonCargoApi.Ready(this).Done(_ => enableAt = null).Conflict(text => onConflict(ParseConflict(text).message));

    public void Copy(BalloonCargoModel model)
    {
        (id, balloonId, mstProductId, amount, point) = (model.id, model.balloonId, model.mstProductId, model.amount, model.point);
        (packed, packedUserId, packedUserName, helpType) = (model.packed, model.packedUserId, model.packedUserName, model.helpType);
        (enableAt, redrawAt) = (model.enableAt, model.redrawAt);
    }

    private Promise<BalloonModel.Point> Packing(Promise<BalloonModel.Point> request, Action<Conflict> onConflict) =>
        request.Done(_ => packed = true).Conflict(text => onConflict(Follow(text)));

    /// <summary>Takes over what a conflict tells about the cargo.</summary>
    private Conflict Follow(string text)
    {
        var conflict = ParseConflict(text);
        if (!conflict.IsCommon)
        {
            packedUserName = conflict.nickname ?? "";
            packed = packedUserName.Length > 0;
            helpType = conflict.helpType ?? helpType;
            point = conflict.point ?? point;
        }

        return conflict;
    }

    /// <summary>Why the server refused.</summary>
    public struct Conflict
    {
        public string conflictType;

        /// <summary>For the player.</summary>
        public string message;

        public HelpType? helpType;

        /// <summary>The helper who has packed it meanwhile; empty without one.</summary>
        public string? nickname;

        public int? point;

        /// <summary>It says nothing about the cargo.</summary>
        public readonly bool IsCommon => conflictType == "common";
    }
}

public static partial class EvtDecorator
{
    /// <summary>Who has packed a cargo.</summary>
    public static string FamilyName(BalloonCargoModel cargo) => UserDecorator.FamilyName(cargo.PackedUserName);
}
