using System.Collections;
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Answers an invitation that came as a link, as soon as the player is free at home.</summary>
public class SequenceURLInvitation : SequenceBase
{
    private const string codeKey = AppConfig.PlayerPrefsKeyPrefix + "Invitation";

    private string inviteUserName = "";
    private int inviteUserId;

    /// <summary>The player is at home with nothing open, so a link may be answered.</summary>
    internal static bool IsPlayerFree => SequenceManager.Exist && IngameController.Instance is not null && SceneContext.IsHome && IngameController.IsNormalState && !TutorialManager.InTutorial;

    /// <summary>The code of the last invitation; empty without one. It outlives the game, because a guest may leave it during the first lessons.</summary>
    private static string InviteCode
    {
        get => Preferences.GetString(codeKey, "");
        set
        {
            Preferences.SetString(codeKey, value);
            Preferences.Save();
        }
    }

    public static void SetParameter(string code) => InviteCode = code;

    public static void CheckAndGenerate()
    {
        if (!IsPlayerFree || InviteCode.Length == 0)
        {
            return;
        }

        SequenceManager.Instance.Generate<SequenceURLInvitation>();
        SequenceManager.Instance.StartSequence();
    }

    protected override IEnumerator Flow()
    {
        var code = InviteCode;
        InviteCode = "";
        yield return CheckCode(code);
        if (inviteUserName.Length > 0)
        {
            yield return Confirm();
        }
    }

    /// <summary>Ends with the answer, whatever it is: a failure is told by the road to the server.</summary>
    private IEnumerator CheckCode(string code) => Await(done => Api.InvitationApi.CheckInviteCode(code).WithLock().AddTo(this)
        .Done(answer =>
        {
            (inviteUserId, inviteUserName) = (answer.user.id, answer.user.nickname);
            done();
        })
        .Fail(e =>
        {
            if (e is ServerConflict conflict)
            {
                ConfirmWindow.GenerateOK(conflict.Message).OnDisappeared = done;
            }
            else
            {
                done();
            }
        }));

    private IEnumerator Confirm() => Await(done =>
        UIManager.Instance.PresentUI<RecieveInviteConfirmWindow>(window => window.Initialize(inviteUserName, inviteUserId)).OnDisappeared += done);
}
