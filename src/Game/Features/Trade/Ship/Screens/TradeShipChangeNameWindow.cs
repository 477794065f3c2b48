using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Gives the ship another name.</summary>
public class TradeShipChangeNameWindow : WindowUI
{
    private readonly Subject<string> onNameChange = new();

    [Authored]
    private InputCharacterLimiter limiter = null!;

    [Authored]
    private TextInput nameInput = null!;

    public bool IsInvalidNameLength => string.IsNullOrWhiteSpace(nameInput.Value);

    public bool IsLimitOverLength => nameInput.Value.Length > limiter.CharacterLimit;

    public bool IsSameName => nameInput.Value == nameInput.Placeholder;

    /// <summary>A new name that the server has taken, once the player has heard so.</summary>
    public Observable<string> OnNameChangeObserverble() => onNameChange;

    public void SetupLabel(string name) => nameInput.Value = nameInput.Placeholder = name;

    public void OnNameChangeSubmit()
    {
        if (IsSameName)
        {
            return;
        }

        if (IsInvalidNameLength)
        {
            OnConflict(TradeDecorator.Text("Status.Name.Empty"));
        }
        else if (IsLimitOverLength)
        {
            OnConflict(string.Format(Localization.Get("InputCharacterLimiter.Message"), limiter.CharacterLimit));
        }
        else
        {
            TradeManager.ShipController.ChangeName(nameInput.Value).AddTo(this).Done(ship => OnSuccess(ship.Name)).Conflict(OnConflict);
        }
    }

    public void OnSuccess(string newName) => ShowConfirmWindow(TradeDecorator.Text("Status.Name.Confirm.Success"), () =>
    {
        SetupLabel(newName);
        onNameChange.OnNext(newName);
    });

    public void OnConflict(string message) => ShowConfirmWindow(message, () =>
    {
        SetupLabel(Game.User.TradeShip.Name);
        nameInput.BeginTyping();
    });

    protected override void OnStarted() => SetupLabel(Game.User.TradeShip.Name);

    /// <summary>There is nothing else to do here, so the player can write at once.</summary>
    protected override void OnAppear()
    {
        base.OnAppear();
        nameInput.BeginTyping();
    }

    /// <summary>However the player leaves the word, what follows from it is done.</summary>
    private static void ShowConfirmWindow(string message, Action onRead) =>
        ConfirmWindow.Generate(message, TradeDecorator.Text("Status.Name.Confirm.Close")).OnDisappearing = onRead;
}
