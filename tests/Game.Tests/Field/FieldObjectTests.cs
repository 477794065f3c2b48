/*
 * Checks how things on the field are sorted, nested, found and animated. Drawing order comes from
 * the position in the field, depth within a house from the place between its back and front
 * corners, and finger priority from the drawing order. The effect tests run the host for a while
 * and compare scale and colour with the values set before.
 */
using System.Numerics;

namespace Marrowby.Tests;

public sealed class FieldObjectTests : FieldTest
{
    [Fact]
    public void TheFurtherDownAndRightTheFurtherInFront()
    {
        var area = Farm.MoveBounds;
        var corner = new Vector2(area.Min.X, area.Max.Y);
        // The height is negated because down means towards the front: corner is the top left of
        // the field and corner + size the bottom right.
        var size = new Vector2(area.Size.X, -area.Size.Y);
        Assert.Equal(-28000, OrderInLayerManager.CalculateOrderInLayer(corner));
        // The full width adds just 244, while width and height together add 60000, so height
        // outweighs width by far.
        Assert.Equal(-27756, OrderInLayerManager.CalculateOrderInLayer(corner + size * Vector2.UnitX));
        Assert.Equal(32000, OrderInLayerManager.CalculateOrderInLayer(corner + size));
        // A point 700 above the top edge gets the same order as one 700 below it.
        Assert.Equal(OrderInLayerManager.CalculateOrderInLayer(corner + new Vector2(500, -700)), OrderInLayerManager.CalculateOrderInLayer(corner + new Vector2(500, 700)));
    }

    [Fact]
    public void WhatHangsOnAnObjectSharesItsOrderAndLiesBetweenItsParts()
    {
        var house = Put(20, 40, 3, 3);
        var renderer = new SceneObject("picture").AddComponent<SpriteRenderer>();
        var person = renderer.Object.AddComponent<FieldObject>();
        var other = Put(60, 60);
        other.AddChild(person);
        // The second AddChild has to take the person over from the first parent.
        house.AddChild(person);
        Assert.Equal(house, person.Parent);

        // The house covers 20 to 22 and 40 to 42, so this is its front tile and the depth comes
        // out near the front end, -99.
        person.Object.Position = Tiles.TileBottom(new GridUV(22, 42));
        house.UpdateOrders();
        person.UpdateOrders();
        Assert.Equal(house.OrderInLayer, renderer.SortingOrder);
        Assert.InRange(person.Object.LocalPosition.Z, -100, -97);

        house.RemoveChild(person);
        person.UpdateOrders();
        Assert.Equal(0, person.Object.LocalPosition.Z);
        Assert.True(person.OrderInLayer > house.OrderInLayer);
        // People go before houses, and among houses the one behind: a tall one must not hide it from the finger.
        Assert.True(person.RaycastPriority([]) > house.RaycastPriority([]));
        // An order of -28000 gives 0 and one of -20000 gives -80000, so what lies further behind
        // wins.
        Assert.Equal(-(house.OrderInLayer + 28000) * 10, house.RaycastPriority([]));
    }

    [Theory]
    [InlineData(0, -1)]
    [InlineData(48, -50)]
    [InlineData(96, -99)]
    public void DepthRunsFromTheBackCornerToTheFrontCorner(float down, float z)
    {
        var size = new GridUV(3, 3);
        var top = Tiles.TileTop(new GridUV(10, 10)) + new Vector3(0, 0.32f, 0);
        // The rows span 192 world units and the depth falls evenly: halfway, at 96 units, it is -1
        // - 49 = -50.
        var point = top - new Vector3(0, down * 2, 0);
        Assert.Equal(z, TileObject.CalculateZOrder(point, new GridUV(10, 10), size, adjustCenter: false), 0.6f);
        // The adjustment keeps the middle free: a point that would get -50 is pushed out of the
        // band around it.
        Assert.NotInRange(TileObject.CalculateZOrder(point, new GridUV(10, 10), size, adjustCenter: true), -50.99f, -49.01f);
    }

    [Fact]
    public void ObjectsComeToTheirKindAndLeaveTheGridAgain()
    {
        var tree = Put(20, 40);
        Assert.Equal("Others", tree.Object.Parent!.Name);
        // Put has already registered the tree; a second time must not list it twice on its tile.
        Farm.Put(tree);
        Assert.Single(FarmRoot.Territory.GetAttribute(20, 40)!.CollectObject<TileObject>());
        Assert.Same(tree, FarmRoot.FixedObjects.Find<Thing>());
        tree.Object.DestroyNow();
        Assert.Null(FarmRoot.FixedObjects.Find<Thing>());
        var next = Put(21, 40);
        Assert.Same(next, FarmRoot.FixedObjects.Find<Thing>());
    }

    [Fact]
    public void ATapSqueezesTheObjectAndLetsItGoAgain()
    {
        var thing = Put(20, 40);
        var part = new SceneObject("part", thing.Object) { LocalScale = new Vector3(2, 2, 1) };
        var picture = part.AddComponent<SpriteRenderer>();
        thing.PlayTapAnimation();
        Host.RunFor(0.1);
        Assert.NotEqual(2, part.LocalScale.X);
        Assert.NotEqual(Color.White, picture.Color);

        // This tap comes in mid-squeeze. An effect that took the squeezed scale and colour as the
        // ones to restore would leave the part deformed.
        thing.PlayTapAnimation();
        Host.RunFor(1);
        Assert.Equal(new Vector3(2, 2, 1), part.LocalScale);
        Assert.Equal(Color.White, picture.Color);
        Assert.Null(thing.Object.GetComponent<TapVibrateEffect>());
    }

    [Fact]
    public void BlinkingGivesTheColoursBack()
    {
        var thing = Put(20, 40);
        var shown = new SceneObject("part", thing.Object).AddComponent<SpriteRenderer>();
        var kept = new SceneObject("None_sign", thing.Object).AddComponent<SpriteRenderer>();
        shown.Color = Color.Parse("#80FF0080");
        var blink = thing.Object.AddComponent<MoveBlinkEffect>();
        blink.Play(Farm.MoveEffectParameter);
        blink.Suspend();
        Host.RunFor(0.2);
        // Alpha is copied from the shown colour, so this line compares the other channels alone.
        Assert.Equal(Farm.MoveEffectParameter.suspendColor with { A = shown.Color.A }, shown.Color);
        Assert.Equal(Color.White, kept.Color);
        blink.Destroy();
        Host.Step();
        Assert.Equal(Color.Parse("#80FF0080"), shown.Color);
    }
}
