/*
 * Builds two figures from avatar models and reveals them together. Load empties both places,
 * stands a new, transparent figure in each, turns them, and puts up a loading icon if either still
 * lacks its looks. Both figures then report to the same OnReady, which shows the pair once neither
 * is missing.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Two people side by side, who come at the same moment. One loading icon takes their place until both are there.</summary>
public class UIPairAvatarView : Component
{
    [Authored("Size of the figures; at 1 a grown-up is 180 units high.")]
    private float scale = 1;

    [Authored("Look of the loading icon.")]
    private LoadingIcon.Type loadingIconType;

    [Authored("Where one of them stands.")]
    private SceneObject firstAvatarParent = null!;

    [Authored("Where the other one stands.")]
    private SceneObject secondAvatarParent = null!;

    [Authored("Where the loading icon stands.")]
    private SceneObject loadingIconPos = null!;

    private WidgetAvatarBase? firstAvatarControl;
    private WidgetAvatarBase? secondAvatarControl;
    private LoadingIcon? loadingIcon;

    public WidgetAvatarBase? FirstAvatarControl => firstAvatarControl.Alive();

    public WidgetAvatarBase? SecondAvatarControl => secondAvatarControl.Alive();

    public bool FirstAvatarFlip
    {
        set => FirstAvatarControl?.SetDirection(isFront: true, isLeft: !value);
    }

    public bool SecondAvatarFlip
    {
        set => SecondAvatarControl?.SetDirection(isFront: true, isLeft: !value);
    }

    /// <summary>
    /// An icon that still lives from an earlier call is used again. If both figures are ready at
    /// once no icon is made, and registering OnReady already reveals them.
    /// </summary>
    public void Load(AvatarModel firstAvatar, bool isFirstAvatarFlip, AvatarModel secondAvatar, bool isSecondAvatarFlip)
    {
        firstAvatarControl = Stand(firstAvatar, firstAvatarParent);
        secondAvatarControl = Stand(secondAvatar, secondAvatarParent);
        (FirstAvatarFlip, SecondAvatarFlip) = (isFirstAvatarFlip, isSecondAvatarFlip);
        if (!firstAvatarControl.IsReady || !secondAvatarControl.IsReady)
        {
            loadingIcon = loadingIcon.Alive() ?? LoadingIcon.InstantiateTo(loadingIconPos, type: loadingIconType);
        }

        firstAvatarControl.OnReady(OnReady);
        secondAvatarControl.OnReady(OnReady);
    }

    private WidgetAvatarBase Stand(AvatarModel avatar, SceneObject place)
    {
        Util.DeleteAllChildren(place);
        // Must come before Initialize, which picks the print by the parent's scale: for a model
        // that isn't a dummy, 1 gives Card and 2 gives Page.
        place.LocalScale = new Vector3(scale, scale, 1);
        var figure = new SceneObject("Avatar", place).AddComponent<WidgetAvatarBase>();
        figure.Initialize(avatar);
        figure.Color = Color.Clear;
        return figure;
    }

    /// <summary>
    /// The first figure to be ready changes nothing here, because the pattern needs both alive and
    /// ready; the second call gets through.
    /// </summary>
    private void OnReady()
    {
        if (FirstAvatarControl is { IsReady: true } first && SecondAvatarControl is { IsReady: true } second)
        {
            loadingIcon?.Destroy();
            (first.Color, second.Color) = (Color.White, Color.White);
        }
    }
}
