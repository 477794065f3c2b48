namespace Marrowby;

/// <summary>
/// Keeps the codes of links until the player's own town is free for them: "marrowbyfolk://marriage/CODE" proposes to the avatar
/// with that code, "marrowbyfolk://invitation/CODE" accepts an invitation. A newer link takes the place of an older one.
/// </summary>
public static class URLSchemeHandler
{
    public const string MarriageActionHost = "marriage";
    public const string InvitationActionHost = "invitation";

    private static readonly Action<Uri> onOpenURL = OnOpenURL;

    public static void Initialize()
    {
        URLScheme.Setup();
        URLScheme.Register(onOpenURL);
    }

    public static void OnOpenURL(Uri uri)
    {
        switch (uri.Host)
        {
            case MarriageActionHost:
                SequenceURLPropose.SetAvatarCode(CodeOf(uri));
                break;
            case InvitationActionHost:
                SequenceURLInvitation.SetParameter(CodeOf(uri));
                break;
        }

        // On a desktop the game may go on beside the page with the link. When the link has woken it, the server is asked first whether the
        // town must be loaded anew, because the load would take the scene with it.
        if (UIManager.Exist && !UIManager.Instance.IsLocked)
        {
            SequenceURLPropose.CheckAndGenerate();
            SequenceURLInvitation.CheckAndGenerate();
        }
    }

    /// <summary>The first part of the path; empty when there is none.</summary>
    private static string CodeOf(Uri uri) => uri.AbsolutePath.Split('/').ElementAtOrDefault(1) ?? "";
}
