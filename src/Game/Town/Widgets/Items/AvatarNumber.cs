using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells what a number means while a finger rests on it.</summary>
public class AvatarNumber : Component, IPressHandler, IDragHandler
{
    [Authored("What it means.")]
    private SceneObject descriptionObj = null!;

    public void OnPress(bool isPressed) => descriptionObj.SetActive(isPressed);

    public void OnDrag(Vector2 delta) => descriptionObj.SetActive(false);

    protected override void OnStarted() => descriptionObj.SetActive(false);
}
