using R3;

namespace Marrowby;

/// <summary>Maron and Caron, on the field and in screens.</summary>
public static class Hostesses
{
    /// <summary>Gestures that look like one that the two have anyway.</summary>
    private static readonly Dictionary<string, string> borrowed = new()
    {
        ["Find"] = "Surprise",
        ["Nod"] = "FlavorTalk",
        ["Question"] = "GachaRare",
        ["AppearGarapon"] = "Happy",
        ["RecycleDeparture"] = "Greeting",
        ["RecycleWalk"] = "Smile",
        ["RecycleReturnEnd"] = "GachaResult",
    };

    public static NpcAvatarControl Enter(DummyType who) => AvatarManager.NpcAvatars.GenerateControl(DummyAvatarModelFactory.Create(who, 1)!);

    /// <summary>Begins at once; the stream tells when it has been shown to its end.</summary>
    public static Observable<Unit> Act(this NpcAvatarControl hostess, string gesture) =>
        hostess.ChangeAnimation(new AnimationRequest(borrowed.GetValueOrDefault(gesture, gesture)));

    public static void Rest(this NpcAvatarControl hostess) => hostess.ChangeAnimation(AnimationRequest.Npc.Idle(1, 0));

    /// <summary>Each of the two moves in her own way.</summary>
    public static void Act(this WidgetAvatarBase hostess, string gesture) => hostess.ChangeAnimation(new AnimationRequest(
        borrowed.GetValueOrDefault(gesture, gesture),
        (hostess.ModelData as DummyAvatarModel)?.type is DummyType.Caron or DummyType.CaronJumbo ? nameof(DummyType.Caron) : nameof(DummyType.Maron)));

    /// <summary>Lets her stand in a screen.</summary>
    public static void ShowHostess(this AvatarPanel panel, DummyType who, bool flip)
    {
        panel.Option = AvatarPanel.IconOption.None;
        panel.Initialize(DummyAvatarModelFactory.Create(who, 1)!, null, flip, new AnimationRequest(AnimationRequest.idleTag, $"{who}"));
    }
}
