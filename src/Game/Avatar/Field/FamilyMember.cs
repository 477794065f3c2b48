using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Somebody of a family on the field. He comes out of the house, walks to where he is sent, works there from several sides, and
/// goes home again.
/// </summary>
public sealed partial class FamilyMember : AvatarControl
{
    private const string layer = "Avatar";

    /// <summary>Seconds between looks at oneself: people grow, and change their clothes.</summary>
    private const float mirrorSeconds = 1;

    private FieldFigure figure = null!;
    private AvatarModel model = null!;
    private string movements = "";
    private int shownLooks;
    private float untilMirror;

    public override AvatarModel Model => model;

    public override bool IsFront => figure.IsFront;

    /// <summary>The pictures are there.</summary>
    public bool IsReady => figure.IsReady;

    /// <summary>A butler finishes the work when the avatar leaves the family.</summary>
    public bool NeedHandoff { get; private set; }

    /// <summary>Somebody new, inside the house.</summary>
    public static FamilyMember Create(AvatarModel avatar)
    {
        var person = new SceneObject(avatar.name ?? "") { Layer = Layers.Number(layer) }.AddComponent<FamilyMember>();
        person.Become(avatar);
        FarmRoot.Instance.Put(person);
        return person;
    }

    /// <summary>Shows somebody else, who goes on with what this one does.</summary>
    public void Become(AvatarModel avatar)
    {
        model = avatar;
        Dress();
    }

    public override bool CanMoveFreely() => !SceneContext.IsHome || (!model.IsBusy && !model.IsEnjoying && !isGoingHome);

    public override void Assign(bool needHandoff) => NeedHandoff = needHandoff;

    public override void Unassign() => NeedHandoff = false;

    public override void OverrideAnimation(string name) => movements = name;

    public override void ResetAnimator() => movements = "";

    public override void CleaningTransform() => (Object.LocalScale, Object.LocalRotation) = (Vector3.One, 0);

    public override void OnTap(bool isHome) => TileObject?.OnAvatarTap(isHome);

    public override void SetOrderInLayer(int order)
    {
        base.SetOrderInLayer(order);
        figure.SortingOrder = order;
    }

    protected override void OnCreated()
    {
        figure = Object.AddComponent<FieldFigure>();
        figure.SortingLayer = OrderInLayerManager.DefaultLayerName;
        var touch = Object.AddComponent<TouchBox>();
        (touch.Center, touch.Size) = (new Vector3(0, 44, 0), new Vector3(46, 92, 0));
        base.OnCreated();
    }

    protected override void OnUpdate()
    {
        Live(FrameClock.Delta);
        untilMirror -= FrameClock.Delta;
        if (untilMirror < 0)
        {
            untilMirror = mirrorSeconds;
            if (LooksOf(model) != shownLooks)
            {
                Dress();
            }
        }
    }

    protected override void OnLateUpdate() => UpdateOrders();

    /// <summary>Another number means other pictures or another size.</summary>
    private static int LooksOf(AvatarModel avatar)
    {
        var age = avatar.Age;
        var looks = new HashCode();
        looks.Add(LifeStages.AdultAgeMin > age ? age : age < 60 ? LifeStages.AdultAgeMin : 60);
        looks.Add(avatar.costume.mstCostumeId);
        looks.Add(avatar.costume.mstCostumeColorId);
        foreach (var trait in avatar.trait)
        {
            looks.Add(trait);
        }

        return looks.ToHashCode();
    }

    private void Dress()
    {
        shownLooks = LooksOf(model);
        figure.Show(model);
    }
}
