using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A place in the troops. It makes the figure that marches there, and destroys it with itself.</summary>
public class ParadeTroopsControlGenerator : Component
{
    [Authored]
    private DummyType type = DummyType.Knight;

    [Authored("Which look a follower has.")]
    private int useNumber = 1;

    [Authored("What the figure rides on; without it the figure walks.", Optional = true)]
    private Prefab? carPrefab;

    private ParadeAvatarControl? control;
    private ParadeCar? car;

    public ParadeAvatarControl? GetControl() => control.Alive();

    /// <summary>The figure, if it is a control of that kind; otherwise null.</summary>
    public T? GetControl<T>()
        where T : ParadeAvatarControl => GetControl() as T;

    public ParadeCar? GetCar() => car.Alive();

    public ParadeAvatarControl Generate()
    {
        control = AvatarManager.ParadeAvatars!.GenerateControl(GenerateDummyModel(), Vector3.Zero);
        control.SetDirection(isFront: true, isLeft: true);
        car = carPrefab?.InstantiateTo<ParadeCar>(Object);
        if (car is null)
        {
            Util.Reparent(Object, control.Object);
        }
        else
        {
            car.Initialize(control);
        }

        return control;
    }

    /// <summary>Releases the figure, so that it outlives the place.</summary>
    public ParadeAvatarControl? Detach()
    {
        var leaving = control;
        control = null;
        return leaving;
    }

    protected override void OnDestroyed() => AvatarManager.ParadeAvatars?.DestroyControl(Detach());

    private DummyAvatarModel GenerateDummyModel() => DummyAvatarModel.IsNpcParade(type)
        ? DummyAvatarModelFactory.Create(type, useNumber)!
        : throw new InvalidOperationException("ParadeTroops: パレードキャラ用のAvatarModelがありません");
}

/// <summary>Followers who march one behind the other.</summary>
public class ParadeTroopsLine : Component
{
    [Authored]
    private List<ParadeTroopsControlGenerator> members = [];

    public List<ParadeTroopsControlGenerator> Members => members;
}
