/*
 * Lets the player pick a sailor for the city's party, takes the price, and starts the party
 * itself. Initialize sorts the crew and fills the labels and the list; a tap on a cell goes to
 * OnSelect, and the detail window selects and joins in one step. OnJoinParty checks the choice,
 * takes coins or crystals, and hands an action that undoes the payment down through
 * OpenCutinWindow to SequenceCityParty. The cut-in has to be gone before that sequence is made,
 * and this view closes once the sequence has started. The ship must lie in a city throughout,
 * since the labels, prices and states are read from its current city and party.
 */
using System.Collections;
using Marrowby.Engine;
using R3;
using AvatarState = Marrowby.CityPartyModel.AvatarState;

namespace Marrowby;

/// <summary>Lists the crew with the price of the party, or the reason why a sailor can't go. The player chooses and pays here.</summary>
public class CityPartyAvatarSelectView : NavigationUI
{
    private const int displayCount = 20;
    private const float pauseSeconds = 1;

    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored]
    private Label dressCodeLable = null!;

    [Authored]
    private Label carryingMoneyLable = null!;

    [Authored]
    private Label myHouseLable = null!;

    [Authored]
    private Label participationAmountLable = null!;

    [Authored]
    private Label ageLimitLable = null!;

    [Authored]
    private Button joinButton = null!;

    private List<TradeShipAvatarContainerModel> containers = [];
    /// <summary>
    /// Null until the first OnSelect; CheckJoinAvatar answers that case with a message of its own.
    /// </summary>
    private TradeShipAvatarContainerModel? selectingAvatar;
    private TradeAvatarDetailWindow? detailWindow;

    private static TradeShipModel Ship => Game.User.TradeShip;

    private static Model.MstCity City => Ship.CurrentCity!.MstCity;

    /// <summary>
    /// The friendship level is the number of sailors the city lets in: at level 5 with 2 already
    /// gone, 3 places are left.
    /// </summary>
    private static int PlacesLeft => Ship.CurrentCity!.FriendshipLevel - Ship.CurrentCityParty.ParticipatedAvatarIds.Count;

    /// <summary>Those who may go come first, the cheapest before all; those who never will come last.</summary>
    public void Initialize()
    {
        // The second OrderBy is stable, so the order by age survives among sailors with equal
        // keys. Tuples compare by rank first and price second: sailors who may go at 300 and 500
        // get (0, 300) and (0, 500), one who is too old gets (1, 0), a married one (2, 0). Two who
        // cost the same stand with the younger first.
        containers =
        [
            .. Ship.AvatarContainers.OrderBy(static place => place.Avatar!.Age).OrderBy(static place => Ship.CurrentCityParty.GetAvatarState(place.Avatar!) switch
            {
                AvatarState.None => (0, City.CalcPartyPrice(place.Avatar!)),
                AvatarState.Married or AvatarState.Participated => (2, 0),
                _ => (1, 0),
            }),
        ];
        dressCodeLable.Text = Text("DressCodeLable", City.DressCode);
        carryingMoneyLable.Text = Ship.CurrentMoney.ToString("N0");
        myHouseLable.Text = Text("MyHouseLable", AvatarManager.Instance.Workers.Count, Game.User.HouseCapacityWithBonus);
        participationAmountLable.Text = Text("ParticipationAmountLable", PlacesLeft);
        ageLimitLable.Text = Text("AgeLimitLable", City.PartyRecommendedMinAge, City.PartyRecommendedMaxAge);
        // One sailor in state None is enough. The button doesn't look at who is selected, so
        // OnJoinParty has to check the chosen one again.
        joinButton.Enabled = PlacesLeft > 0 && containers.Exists(static place => Ship.CurrentCityParty.GetAvatarState(place.Avatar!) == AvatarState.None);
        // The lambda reads containers and selectingAvatar when it is called for a cell, so a cell
        // set up after a choice shows the choice made by then.
        scrollView.Initialize<CityPartyAvatarSelectItem>(
            containers.Count, itemPrefab.gameObject!, displayCount, (index, item) => item.Initialize(containers[index], containers[index] == selectingAvatar, OnSelect, OnDetail));
    }

    public void OnCloseButtonClicked() => CloseNavigationUI();

    /// <summary>Crystals are offered only when the ship's coins don't suffice.</summary>
    public void OnJoinParty()
    {
        // The detail window calls this method too, whatever the state of joinButton, so the checks
        // can't be left to the button.
        if (!CheckJoinAvatar())
        {
            return;
        }

        var avatar = selectingAvatar!.Avatar!;
        // Both amounts are worked out once and captured by the lambdas below, so what is given
        // back equals what was taken.
        var (price, crystals) = (City.CalcPartyPrice(avatar), City.CalcPartyCrystal(avatar));
        // Coins that match the price exactly still pay: 500 in hand for a price of 500 takes this
        // branch.
        if (Ship.CurrentMoney >= price)
        {
            IconLauncher.Instance.CreateFallMoneyIcon(default, -price);
            Ship.SpendMoney(price);
            // The coins are gone before the cut-in starts. The action passed along spends the
            // negative amount, which is how the sequence can return them.
            StartRoutine(OpenCutinWindow(avatar, withCrystal: false, () => Ship.SpendMoney(-price)));
            return;
        }

        // Nothing is taken until the window calls onUseCrystal; the routine begins after apply,
        // and its undo action adds the same number of crystals to the user.
        ButlerUseCrystalWindow.GenerateYesNo(crystals, Text("UseCrystal")).onUseCrystal = apply =>
        {
            apply(crystals, default);
            StartRoutine(OpenCutinWindow(avatar, withCrystal: true, () => Game.User.Crystal += crystals));
        };
    }

    /// <summary>
    /// Puts the common prefix before the key, so "LimitOut" is looked up as
    /// "CityParty.AvatarSelect.LimitOut".
    /// </summary>
    private static string Text(string key, params object[] values) => TradeDecorator.Text("CityParty.AvatarSelect." + key, values);

    /// <summary>The next one may go while places are left, unless a new class of ranks has led the player to the town.</summary>
    private static void CreateCityPartyWindow()
    {
        if (TradeManager.State.IsTradeMode.CurrentValue && Ship.IsCity && Ship.CurrentCityParty.IsParticipated)
        {
            UIManager.Instance.PresentUI<CityPartyAvatarSelectWindow>().Initialize();
        }
    }

    private void OnSelect(TradeShipAvatarContainerModel chosen)
    {
        // The field serves cells that are set up later, the loop below those that exist now; both
        // are needed to keep the mark in step with the choice.
        selectingAvatar = chosen;
        scrollView.GetComponentsInChildren<CityPartyAvatarSelectItem>().ForEach(item => item.Selection = item.Container == chosen);
    }

    private void OnDetail(TradeShipAvatarContainerModel place)
    {
        // A second tap while the window is alive is ignored, so there is one detail window and one
        // subscription at a time.
        if (detailWindow.IsAlive())
        {
            return;
        }

        detailWindow = UIManager.Instance.PresentUI<TradeAvatarDetailWindow>();
        detailWindow.ButtonText = Text("Detail.ButtonLabel");
        // The window gets the sorted list, and the index is the place in that same order.
        detailWindow.Initialize(containers, containers.IndexOf(place), true);
        // A choice made in the detail window selects the sailor and tries to pay at once. The
        // subscription is tied to the window and ends with it.
        detailWindow.SelectionObservable.Subscribe(chosen =>
        {
            OnSelect(chosen);
            OnJoinParty();
        }).AddTo(detailWindow);
    }

    /// <summary>Says what stands in the way.</summary>
    private bool CheckJoinAvatar()
    {
        var doubtful = new AnimationRequest(AnimationRequest.unskillful);
        // The first check that fails gives the message. This one must lead, because the last one
        // needs the avatar it unwraps; the full house and the lack of places come before anything
        // about the sailor himself.
        if (selectingAvatar?.Avatar is not { } avatar)
        {
            TradeConfirm.GenerateOK(Text("NoSelectAvatar"));
        }
        else if (AvatarManager.Instance.IsCapacityOver)
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("CityParty.MyHouseInventoryMax"), TradeConfirm.Tired);
        }
        else if (PlacesLeft < 1)
        {
            TradeConfirm.GenerateOK(Text("LimitOut"), doubtful);
        }
        else if (Ship.CurrentCityParty.GetAvatarState(avatar) is not AvatarState.None and var state)
        {
            // The name of the state is the key of the text: AgeOverLimit gives
            // "CityParty.AvatarSelect.AgeOverLimit". A new state in the enum therefore needs a
            // text of that name.
            UIManager.Instance.PresentUI<AvatarCommentWindow>().Initialize(avatar, Text(state.ToString()), "", state == AvatarState.AgeOverLimit ? TradeConfirm.Tired : doubtful);
        }
        else
        {
            return true;
        }

        return false;
    }

    private IEnumerator OpenCutinWindow(AvatarModel avatar, bool withCrystal, Action giveBack)
    {
        detailWindow.Alive()?.Close();
        // The lock covers the pause, when the payment is made but no cut-in is up yet, and is
        // released before the cut-in is presented.
        using (UIManager.Instance.LockWhile(this))
        {
            yield return new WaitForSeconds(pauseSeconds);
        }

        var cutin = UIManager.Instance.PresentUI<CityPartyCutinWindow>();
        cutin.Initialize(avatar);
        yield return TradeSteps.UntilGone(cutin);
        OpenPartyPartonasSelectWindow(avatar, withCrystal, giveBack);
    }

    private void OpenPartyPartonasSelectWindow(AvatarModel avatar, bool withCrystal, Action giveBack)
    {
        // The party is paid for here already. The bad news of an order would bring the ship's coins from a server that doesn't know that yet.
        SequenceManager.Instance.Generate<SequenceCityParty>(isSetTop: true).Initialize(avatar, withCrystal, giveBack);
        // The callback is static and uses nothing of this view, which closes in the next step.
        SequenceManager.Instance.StartSequence(() => CreateCityPartyWindow());
        CloseNavigationUI();
    }
}
