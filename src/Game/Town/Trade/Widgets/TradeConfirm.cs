namespace Marrowby;

/// <summary>At sea the captain does the talking; while there is none, the butler.</summary>
public static class TradeConfirm
{
    /// <summary>The pose of a captain who has to refuse.</summary>
    public static AnimationRequest Tired => new(AnimationRequest.tiredTag);

    private static AvatarModel? Captain => Game.User.TradeShip.CaptainAvatar;

    public static AvatarConfirmWindow GenerateOK(string message) => GenerateOK(message, AnimationRequest.Idle());

    public static AvatarConfirmWindow GenerateOK(string message, AnimationRequest animation) =>
        Spoken(Captain is { } captain ? AvatarConfirmWindow.GenerateOK(message, captain, animation) : AvatarConfirmWindow.GenerateOKAsButler(message, animation));

    public static AvatarConfirmWindow GenerateOKCancel(string message, AnimationRequest animation) => Spoken(
        Captain is { } captain ? AvatarConfirmWindow.GenerateOKCancel(message, captain, animation) : AvatarConfirmWindow.GenerateOKCancelAsButler(message, animation));

    public static AvatarConfirmWindow GenerateYesNo(string message, AnimationRequest animation) =>
        Spoken(Captain is { } captain ? AvatarConfirmWindow.GenerateYesNo(message, captain, animation) : AvatarConfirmWindow.GenerateYesNoAsButler(message));

    public static ConfirmAvatarCommentWindow GenerateAvatarCommentWindow(string avatarComment, string message, AnimationRequest animation) =>
        ConfirmAvatarCommentWindow.GenerateOK(message, Captain ?? DummyAvatarModelFactory.Create(DummyType.Butler, 0)!, avatarComment, animation);

    /// <summary>The server knows the ship otherwise than its screens do: the player hears why, and they close.</summary>
    public static void LeaveAfter(string message, BaseUI screen) => ConfirmWindow.GenerateOK(message).OnDisappeared = () => screen.Navigation?.BaseUI?.Close();

    private static AvatarConfirmWindow Spoken(AvatarConfirmWindow window)
    {
        window.IsBalloon = true;
        return window;
    }
}
