using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>What the scenes of the gifted event share: the stage before the family's house, and the people on it.</summary>
public abstract class GiftedScenarioFlow : Component, IScenarioFlow
{
    private readonly List<FieldAvatarBase> actors = [];

    /// <summary>It was shown in this town.</summary>
    public bool WasPlayed { get; private set; }

    /// <summary>The scenes wait for the server themselves, and end also when it refuses.</summary>
    public bool WaitForFinish => false;

    protected static FarmGiftedGuide Guide => FarmRoot.GiftedGuide;

    public virtual Promise<Unit> Initialize() => UnitPromise.Resolved;

    public void PrepareScenario()
    {
        WasPlayed = true;
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Fixed, Guide.CameraPos, FarmRoot.startCameraZoom, clearDrag: true);
        Prepare();
    }

    public abstract Promise<Unit> ShowScenario();

    public virtual void CleanupScenario()
    {
        actors.ForEach(static actor => AvatarManager.NpcAvatars.DestroyActor(actor));
        actors.Clear();
        IngameController.IngamePanel?.Normal.Show();
        SoundUtil.PlayBGMWithUserRank(Game.User.Rank.Level, false, false);
    }

    /// <summary>Resolves when the scene is over, however it ends.</summary>
    protected static Promise<Unit> Play<T>(Action<T> initialize)
        where T : SequenceBase, new()
    {
        var over = new Deferred<Unit>();
        var sequence = SequenceManager.Instance.Generate<T>();
        initialize(sequence);
        sequence.onSequenceFinish = sequence.onSequenceStop = () => over.Resolve(Unit.Default);
        SequenceManager.Instance.StartSequence();
        return over;
    }

    protected static void HideHud() => IngameController.IngamePanel?.Normal.Hide(PanelNormal.ControllablePattern.None);

    /// <summary>Puts the people on the stage.</summary>
    protected abstract void Prepare();

    /// <summary>The butler before the house, looking down the road.</summary>
    protected AvatarControl PutButler(Vector2 place) => Put(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!, place, isArriving: false);

    protected AvatarControl Put(AvatarModel model, Vector2 place, bool isArriving)
    {
        var control = AvatarManager.NpcAvatars.GenerateActor(model);
        control.PutToTarget(new Vector3(place, 0));
        control.SetDirection(isFront: !isArriving, isLeft: isArriving);
        actors.Add(control);
        return control;
    }

    /// <summary>Puts a visitor of the court down the road, about to come.</summary>
    protected NpcAvatarControl PutVisitor(DummyType who)
    {
        var control = AvatarManager.NpcAvatars.GenerateControl(DummyAvatarModelFactory.Create(who, 1)!);
        control.PutToTarget(new Vector3(Guide.MoveStartPos, 0));
        control.SetDirection(isFront: false, isLeft: true);
        actors.Add(control);
        return control;
    }
}

/// <summary>The prince comes to look at the child.</summary>
public class GiftedScenarioVisitFlow : GiftedScenarioFlow
{
    private NpcAvatarControl noble = null!;

    public override Promise<Unit> ShowScenario() => Play<SequenceGiftedVisitNoble>(sequence => sequence.Initialize(noble));

    /// <summary>Hides the HUD. It comes back when the prince's presents fly.</summary>
    protected override void Prepare()
    {
        BgmManager.Instance.Stop();
        IngameController.IngamePanel?.Normal.Hide(PanelNormal.ControllablePattern.TopRight);
        PutButler(Guide.MyHouseFrontLeftPos);
        noble = PutVisitor(DummyType.Prince2);
    }
}

/// <summary>The knight fetches the child.</summary>
public class GiftedScenarioAwayFlow : GiftedScenarioFlow
{
    private AvatarControl? gifted;
    private NpcAvatarControl knight = null!;

    public override Promise<Unit> ShowScenario() => Play<SequenceGiftedAwayKnight>(sequence => sequence.Initialize(gifted, knight));

    protected override void Prepare()
    {
        BgmManager.Instance.Stop();
        HideHud();
        PutButler(Guide.MyHouseFrontRightPos);
        gifted = Game.User.Gifted.Avatar is { } child ? Put(child, Guide.MyHouseFrontLeftPos, isArriving: false) : null;
        knight = PutVisitor(DummyType.Knight);
    }
}

/// <summary>The child comes home to stay.</summary>
public class GiftedScenarioReturnFlow : GiftedScenarioFlow
{
    private AvatarModel gifted = null!;
    private AvatarControl giftedControl = null!;

    public override Promise<Unit> Initialize() => Game.User.GiftedAction.GetAvatar().AddTo(this).Done(avatar => gifted = avatar).AsUnit();

    public override Promise<Unit> ShowScenario() => Play<SequenceGiftedReturnHome>(sequence => sequence.Initialize(gifted, giftedControl));

    protected override void Prepare()
    {
        SoundUtil.PlayBGMWithUserRank(Game.User.Rank.Level, false, false);
        HideHud();
        PutButler(Guide.MyHouseFrontLeftPos);
        giftedControl = Put(gifted, Guide.MoveStartPos, isArriving: true);
    }
}
