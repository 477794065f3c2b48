using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What everything that shows a wait has in common. Texts are only made when the second changes.</summary>
public sealed class RemainingTimeTexts
{
    private string commentText = "";
    private string okText = "";
    private string cancelText = "";
    private int shownSeconds = int.MinValue;

    /// <summary>The question whether to end the wait for crystals.</summary>
    public void Ask(string comment, string ok, string cancel) => (commentText, okText, cancelText) = (comment, ok, cancel);

    public void Show(RemainingCounter counter, Label? time, Bar? bar, Label? price)
    {
        if (bar is not null)
        {
            bar.Value = counter.ProgressRate();
        }

        var seconds = counter.RemainSeconds;
        if (seconds == shownSeconds)
        {
            return;
        }

        shownSeconds = seconds;
        if (time is not null)
        {
            time.Text = GameTimeHelper.GetTimeText(seconds);
        }

        if (price is not null)
        {
            price.Text = counter.CalculateAmountOfCrystal().ToString();
        }
    }

    public UseDiamondWindow OpenWindow(RemainingCounter counter) => UseDiamondWindow.Generate(commentText, counter, okText, cancelText);

    /// <summary>Lets the owner ask the server, and ends the wait. One that is over by now costs nothing, and the player is told so.</summary>
    public static void Shorten(
        RemainingCounter counter,
        UseDiamondWindow window,
        Action<int, Action<int, Vector3>>? onCrystalUsed,
        int needCrystal,
        Action<int, Vector3> applyMethod,
        string completedMessage)
    {
        if (counter.IsCompleted() || counter.CalculateAmountOfCrystal() < 1)
        {
            ConfirmWindow.GenerateOK(Localization.Get(completedMessage));
            window.CancelUseCrystal();
            return;
        }

        onCrystalUsed?.Invoke(needCrystal, applyMethod);
        counter.ExecuteShortenTime();
    }
}
