using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>The sample household at the pier of the fair.</summary>
public abstract class FairTest : FlowTest
{
    /// <summary>Enters with the player's record changed.</summary>
    protected void Enter(Action<JsonNode> change)
    {
        ChangeTown(town => change(town["user"]!));
        Enter();
    }

    /// <summary>Brings something of the fair into sight.</summary>
    protected T Approach<T>()
        where T : FieldObject
    {
        var thing = FarmRoot.FixedObjects.Find<T>()!;
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, thing.GroundPoint, 60, clearDrag: true);
        Host.RunFor(0.2);
        return thing;
    }

    /// <summary>Taps its upper half, behind which the town lies.</summary>
    protected void Touch(FieldObject thing)
    {
        Player.WaitUntil(static () => IngameController.IsNormalState && !UIManager.Instance.IsLocked, "The free town");
        var box = thing.Object.GetComponent<TouchShape>()!.Bounds;
        Player.TapAt(IngameCamera.Instance.Camera.WorldToScreen(new System.Numerics.Vector2((box.Left + box.Right) / 2, box.Top - box.Height / 4)));
    }

    /// <summary>Waits until a screen of that kind is on top and can be used.</summary>
    protected T Await<T>(double seconds = 20)
        where T : BaseUI
    {
        Player.WaitUntil(static () => UIManager.Instance is { IsLocked: false, RootNavigationController.TopUI: T { IsAnimating: false } }, typeof(T).Name, seconds);
        Host.RunFor(0.3);
        return (T)UIManager.Instance.RootNavigationController.TopUI!;
    }

    protected void Confirm<T>()
        where T : ConfirmWindow => Player.Tap(Await<T>().OkButton);

    protected void Reload()
    {
        var before = SceneController.Current;
        before.Restart();
        Player.WaitUntil(() => SceneController.Current != before, "A fresh load");
        WaitForTown();
    }

    /// <summary>What the client has counted up is what the server has.</summary>
    protected void AssertServerAgrees()
    {
        var counted = Belongings();
        Reload();
        Assert.Equal(counted, Belongings());
        Assert.Empty(Complaints);
    }

    private static string Belongings()
    {
        var user = Game.User;
        return string.Join(
            ' ',
            [
                $"coins:{user.Money} crystals:{user.Crystal} points:{user.Garapon.CurrentPoint}",
                .. user.Items.Where(static item => item.amount > 0).Select(static item => $"item{item.mstItemId}:{item.amount}").Order(),
                .. user.StoredFacilities.Select(static stored => $"stored{stored.MstFacility.Id}:{stored.amount}").Order(),
                .. user.Costumes.SelectMany(static costume => costume.ItemTuples).Where(static piece => piece.Amount > 0)
                    .Select(static piece => $"costume{piece.Costume.Id}/{piece.Color.Id}:{piece.Amount}").Order(),
            ]);
    }
}
