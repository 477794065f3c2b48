using System.Collections;
using System.Globalization;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A reward that shows where it was won and fades there. Its template says how it moves.</summary>
public class IconEffect : RewardIcon
{
    private const float textMoves = 1.2f;
    private const float textFades = 1.8f;

    private static readonly Dictionary<Mode, (string Sprite, string Sound, HomingIcon.Mode? Counter)> kinds = new()
    {
        [Mode.Money] = ("Icon/coin", "se_common_coin get", HomingIcon.Mode.Money),
        [Mode.Crystal] = ("Icon/crystal", "se_common_pay_get", HomingIcon.Mode.Crystal),
        [Mode.ExpPoint] = ("Icon/star", "se_common_exp get", HomingIcon.Mode.ExpPoint),
        [Mode.RankPoint] = ("Icon/crown", "se_common_family_point", HomingIcon.Mode.RankPoint),
        [Mode.Product] = ("", "se_common_item_receip", null),
        [Mode.Text] = ("", "", null),
        [Mode.Garapon] = ("Round/ribbon", "se_common_pay_get", null),
    };

    [Authored("Words in place of a picture.")]
    private Label textIcon = null!;

    [Authored("The way from its base.")]
    protected TweenPosition tweenPosition = null!;

    [Authored("How it fades.")]
    private TweenAlpha tweenAlpha = null!;

    private Mode mode;
    private Action? onFinish;

    public enum Mode
    {
        Money = 0,
        Crystal = 1,
        ExpPoint = 2,
        RankPoint = 3,
        Product = 4,
        Text = 5,
        Garapon = 6,
    }

    public void Initialize(Mode mode, Vector3 basePos, int amount, Action? onFinish = null)
    {
        this.mode = mode;
        this.onFinish = onFinish;
        Attach();
        var (sprite, sound, _) = kinds[mode];
        ShowSprite(sprite);
        icon.Object.SetActive(mode != Mode.Text);
        textIcon.Object.SetActive(mode == Mode.Text);
        amountLabel.Text = amount.ToString("+0;-0", CultureInfo.InvariantCulture);

        // What is done with a thing is heard rather than that it is used up: seed falls on the earth, a hen is fed.
        if (mode is not Mode.Product || !SoundManager.Exist || !SoundManager.Instance.IsAskedFor(priority: 0))
        {
            Play(sound);
        }

        var scale = UIManager.Instance.Camera.Object.Parent!.Scale;
        ShiftBase(new Vector3(basePos.X / scale.X, basePos.Y / scale.Y, 0));
    }

    /// <summary>Words in place of a picture. The callback hears each frame how far it has faded, until it gives false.</summary>
    public void InitializeWithText(string title, Vector3 basePos, int amount, Func<float, bool>? progress)
    {
        Initialize(Mode.Text, basePos, amount);
        DrawAboveEffects();
        textIcon.Text = title;
        // However long the words are, their middle rises there.
        ShiftBase(new Vector3(-Widget.BoundsOf(Object, Object)!.Value.Center.X, 0, 0));
        tweenPosition.Duration = textMoves;
        tweenAlpha.Duration = textFades;
        if (progress is not null)
        {
            StartRoutine(Tell(progress));
        }
    }

    /// <summary>Shows nothing until the picture is there, and never without it.</summary>
    public void InitializeWithProduct(string path, Vector3 basePos, int amount, Action? onFinish)
    {
        Object.SetActive(false);
        new SpriteLoader(icon, SpriteLoader.LoadingType.None).Load(path).Done(_ =>
        {
            if (!IsDestroyed)
            {
                Object.SetActive(true);
                Initialize(Mode.Product, basePos, amount, onFinish);
            }
        });
    }

    /// <summary>For a thing that only changes its place.</summary>
    public void HideAmount() => amountLabel.Object.SetActive(false);

    /// <summary>The template calls it when the icon has faded.</summary>
    public void FinishTweenAlpha()
    {
        if (kinds[mode].Counter is { } counter)
        {
            IconLauncher.Counters?.Refresh(counter, 0);
        }

        onFinish?.Invoke();
        Object.Destroy();
    }

    protected void ShiftBase(Vector3 distance)
    {
        Object.LocalPosition += distance;
        tweenPosition.From += distance;
        tweenPosition.To += distance;
    }

    private IEnumerator Tell(Func<float, bool> progress)
    {
        while (progress(tweenAlpha.Progress))
        {
            yield return null;
        }
    }
}

/// <summary>Rises from where it was won.</summary>
public class PopIcon : IconEffect;

/// <summary>Falls where it was won.</summary>
public class FallIcon : IconEffect
{
    private bool shifted;

    /// <summary>Lets the fall begin where it would have ended.</summary>
    public void ShiftBaseToStart()
    {
        if (!shifted)
        {
            shifted = true;
            ShiftBase(tweenPosition.To - tweenPosition.From);
        }
    }
}
