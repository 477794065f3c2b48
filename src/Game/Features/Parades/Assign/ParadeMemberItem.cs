/*
 * Shows one place as free or taken and reports taps to the callback given to Initialize. A taken
 * place is drawn by Show of ParadeMemberCard, which waits for the avatar.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A place at the roadside.</summary>
public class ParadeMemberItem : ParadeMemberCard
{
    [Authored("Asks for a tap.")]
    private SceneObject balloon = null!;

    [Authored]
    private SceneObject emptyObj = null!;

    [Authored]
    private SceneObject takenObj = null!;

    /// <summary>
    /// Set for free and taken places alike; a tap before Initialize does nothing.
    /// </summary>
    private Action? onClick;

    /// <summary>Without a member it is free.</summary>
    public void Initialize(ParadeMemberModel? member, Action onClick)
    {
        this.onClick = onClick;
        emptyObj.SetActive(member is null);
        takenObj.SetActive(member is not null);
        if (member is not null)
        {
            Show(member, _ => AnimationRequest.Avatar.Idle(member.AnimationSet));
        }
    }

    public void ShowBalloon() => balloon.SetActive(true);

    public void OnClick() => onClick?.Invoke();
}
