using System.Collections;
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Steps that the screens and scenes of voyages and cities share.</summary>
internal static class TradeSteps
{
    public static IEnumerator UntilGone(BaseUI window)
    {
        var isGone = false;
        window.OnDisappeared += () => isGone = true;
        while (!isGone && !window.AlreadyDestroyed())
        {
            yield return null;
        }
    }

    public static IEnumerator UntilSettled<T>(Promise<T> request)
    {
        while (request.IsPending)
        {
            yield return null;
        }
    }

    public static IEnumerator UntilScenesEnd()
    {
        while (!SequenceManager.Instance.Empty)
        {
            yield return null;
        }
    }

    /// <summary>The captain of the voyage, who may have left the family since. A ship that was towed home empty had none.</summary>
    public static void ShowCaptain(this AbstractAvatarView view, AnimationRequest pose)
    {
        view.AnimationRequest = pose;
        if (Game.User.TradeShip.Voyage.CaptainAvatarId is > 0 and var id)
        {
            view.PrepareLoadingIcon();
            AvatarModelPool.Fetch(id).AddTo(view).Done(view.Load);
        }
    }

    /// <summary>Shows an avatar; leaves the view empty for null.</summary>
    public static void Show(this AbstractAvatarView view, AvatarModel? avatar, AnimationRequest pose)
    {
        view.AnimationRequest = pose;
        if (avatar is not null)
        {
            view.Load(avatar);
        }
    }

    /// <summary>Asks whether something is worth crystals, and takes them once the server has agreed.</summary>
    /// <param name="refused">Hears of a refusal before the player does.</param>
    public static UseDiamondWindow AskForCrystals(string message, int price, string notice, Func<Promise<R3.Unit>> request, Action? refused = null)
    {
        var window = UseDiamondWindow.GenerateYesNo(message, price, notice);
        window.onUseCrystal = apply => request()
            .Done(_ =>
            {
                if (price > 0)
                {
                    apply(price, default);
                }
                else
                {
                    window.Close();
                }
            })
            .Conflict(reason =>
            {
                refused?.Invoke();
                window.CloseRefused(reason);
            });
        return window;
    }

    public static void SetActive(this Component part, bool isActive) => part.Object.SetActive(isActive);
}
