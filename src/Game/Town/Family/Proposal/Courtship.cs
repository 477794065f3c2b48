using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What all screens about proposals say and do alike.</summary>
public static class Courtship
{
    public static AnimationRequest Hate => new(AnimationRequest.hateTag);

    /// <summary>Shows an avatar with its comment; both texts are given by their keys.</summary>
    public static AvatarCommentWindow Comment(AvatarModel avatar, string comment, string text, AnimationRequest mood, string template = nameof(AvatarCommentWindow)) =>
        Show(template, avatar, Localization.Get(comment), Localization.Get(text), mood);

    /// <summary>The server has refused, and the one whom it concerns has a word about it.</summary>
    public static AvatarCommentWindow ShowConflict(AvatarModel avatar, string message, AnimationRequest? mood = null)
    {
        var texts = ProposalModel.ErrorMassageSplit(message);
        return Show(nameof(AvatarCommentWindow), avatar, texts["AvatarComment"], texts["WindowComment"], mood ?? Hate);
    }

    /// <summary>Shows what has come of a proposal, and closes the window in which it was made.</summary>
    public static void ShowOutcome(NavigationController? window)
    {
        SequenceManager.Instance.StartSequence();
        window?.BaseUI?.Close();
    }

    /// <summary>Explains to the player, once, that avatars have wills of their own.</summary>
    public static void ExplainRebel() => TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.AvatarRebel, null, true);

    public static void Award(ProposalResultPoint points, Vector3 position)
    {
        if (points.exp != 0)
        {
            IngameController.AddExp(points.exp, position, IconLauncher.Type.Popup, false);
        }
        else if (points.rankPoint != 0)
        {
            IngameController.AddRankPoint(points.rankPoint, position, IconLauncher.Type.Popup, false);
        }
    }

    /// <summary>Going back on one's word costs a point of charm, but never the last one.</summary>
    public static void LoseCharm(AvatarModel avatar, Vector3 position) =>
        AvatarManager.Instance.SubtractAbility(avatar, AvatarModel.Ability.Type.Charm, avatar.ability.Charm > 1 ? 1 : 0, position);

    /// <summary>The last question before a ring is spent.</summary>
    public static void AskAboutRing(string question, object about, Action onYes) =>
        ConfirmWindow.GenerateYesNo(string.Format(Localization.Get(question), about)).onOK = _ => onYes();

    private static AvatarCommentWindow Show(string template, AvatarModel avatar, string comment, string text, AnimationRequest mood)
    {
        var window = UIManager.Instance.PresentUI<AvatarCommentWindow>(template, null);
        window.Initialize(avatar, comment, text, mood);
        return window;
    }
}
