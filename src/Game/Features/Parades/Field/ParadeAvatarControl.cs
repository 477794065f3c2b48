using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The knight, a noble, or one of their train on the field.</summary>
public class ParadeAvatarControl : NpcAvatarControl
{
    private static readonly Vector3 attentionPlace = new(0, 120, 0);
    private static readonly Vector3 attentionScale = new(0.75f, 0.75f, 1);

    /// <summary>How far the mark stands out over the figure's touch area.</summary>
    private static readonly Vector2 attentionRoom = new(0, 64);

    private SceneObject attentionIcon = null!;
    private Routine? randomIdleChange;

    /// <summary>Only nobles speak, and only in the player's own town.</summary>
    public ParadeNobleTalkController? TalkController { get; private set; }

    public static bool IsNobleType(DummyType type) => type != DummyType.Knight && DummyAvatarModel.IsNpcParadeNoble(type);

    public override void Initialize(DummyAvatarModel model, AvatarAnimation animations)
    {
        base.Initialize(model, animations);
        if (SceneContext.IsHome)
        {
            GenerateTalkController(model.type);
        }

        GenerateAttentionIcon();
    }

    /// <summary>How much higher a balloon has to hang, so that it doesn't hide the mark.</summary>
    public float AttentionHeight => attentionIcon.IsActiveSelf ? attentionRoom.Y : 0;

    public void ActivateTalk() => TalkController?.Activate();

    public void DeactivateTalk() => TalkController.Alive()?.Deactivate();

    public void ActivateAttention() => ShowAttention(true);

    public void DeactivateAttention() => ShowAttention(false);

    public override Observable<Unit> ChangeAnimation(AnimationRequest request)
    {
        if (!IsIdle(request))
        {
            DetachRandomIdleChange();
        }

        return base.ChangeAnimation(request);
    }

    /// <summary>Lets the figure stir now and then for as long as it stands idle.</summary>
    public void AttachRandomIdleChange()
    {
        DetachRandomIdleChange();
        randomIdleChange = StartRoutine(RandomIdleChange());
    }

    public void DetachRandomIdleChange() => StopRoutine(randomIdleChange);

    protected override void OnDestroyed()
    {
        DeactivateTalk();
        base.OnDestroyed();
    }

    private static bool IsIdle(AnimationRequest request) => request.name.StartsWith(AnimationRequest.idleTag, StringComparison.Ordinal);

    private void GenerateTalkController(DummyType type)
    {
        TalkController = type == DummyType.Knight ? Object.AddComponent<ParadeKnightTalkController>()
            : IsNobleType(type) ? Object.AddComponent<ParadeNobleTalkController>() : null;
        TalkController?.Initialize(this);
    }

    /// <summary>A tap on the mark is meant for the one over whom it hangs.</summary>
    private void ShowAttention(bool isShown)
    {
        if (attentionIcon.IsActiveSelf == isShown)
        {
            return;
        }

        attentionIcon.SetActive(isShown);
        var (touch, room) = (Object.GetComponent<BoxShape>()!, isShown ? attentionRoom : -attentionRoom);
        (touch.Size, touch.Offset) = (touch.Size + room, touch.Offset + (room / 2));
        TalkController?.ClosePopup(); // The next one hangs at the right height.
    }

    private void GenerateAttentionIcon()
    {
        attentionIcon = SharedPrefab.Find("AttentionIcon")!.InstantiateTo(Object);
        (attentionIcon.LocalPosition, attentionIcon.LocalScale) = (attentionPlace, attentionScale);
        attentionIcon.SetActive(false);
    }

    private IEnumerator RandomIdleChange()
    {
        var animation = Object.GetComponent<AvatarAnimationControl>()!;
        while (IsIdle(AnimRequest))
        {
            yield return new WaitForSeconds(Dice.Range(2f, 16f));
            ChangeAnimation(AnimationRequest.Parade.Idle(1, 1, 0));
            while (animation.CountOfPlayLoop < 1)
            {
                yield return null;
            }

            ChangeAnimation(AnimationRequest.Parade.Idle(0, 1, 0));
        }
    }
}
