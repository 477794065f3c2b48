/*
 * Runs the platform screen from opening to departure. Initialize either shows the closed state or
 * renews the train with the server and then builds the request list; after that, callbacks from
 * the items and the assign windows lead back to UpdateView, which redraws from the shared
 * BusinessTrain model. Departing pays out what the reward labels promised, and a closed day can be
 * reopened through Recall for coins or crystals. The screen itself keeps little state beyond the
 * friend-only choice, so the model must be up to date before a redraw.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The player's train at the platform: who rides, what that would bring, and the button that lets it go.</summary>
public class BusinessView : BusinessTrainView
{
    /// <summary>
    /// Integer division: a seat count that doesn't divide 100 leaves a full train below 100%, as 3
    /// seats would give 33 each and 99% together.
    /// </summary>
    private const int percentOfASeat = 100 / BusinessTrainModel.maxRequestCount;

    [Authored("Says why the train can't leave.")]
    private Label disableRemainCount = null!;

    [Authored("Says that the day's departures are made.")]
    private SceneObject endBusinessMessage = null!;

    [Authored("Buys one more.")]
    private SceneObject recallButton = null!;

    [Authored]
    private SceneObject friendOnlyCheckIcon = null!;

    [Authored]
    private Label rideRateLabel = null!;

    [Authored]
    private Label rewardPointLabel = null!, rewardTrendBonusLabel = null!, rewardExpLabel = null!, rewardMoneyLabel = null!, rewardRankPointLabel = null!;

    [Authored("Of points without a gold rush.")]
    private Color plainPointColor = Color.Black;

    /// <summary>
    /// Lives only in this screen until OnDepartButtonClick sends it along; it starts from the value
    /// of an active train and is false otherwise.
    /// </summary>
    private bool friendOnly;

    /// <summary>The server has let the train go.</summary>
    public Action? onStart;

    /// <summary>The player has bought another departure.</summary>
    public Action? onRecall;

    public void Initialize()
    {
        Prepare();
        friendOnly = BusinessTrain is { IsActive: true, FriendOnly: true };
        friendOnlyCheckIcon.SetActive(friendOnly);
        // An active train with no departures left stays closed until its reset time, so the server
        // isn't asked and no requests are built. Once ResetedAt has passed, the same train goes on
        // to InitModel and can be renewed.
        if (BusinessTrain is { IsActive: true, RemainDepartureCount: < 1 } && GameTime.Now < BusinessTrain.ResetedAt)
        {
            UpdateViewCloseOfBusiness();
            return;
        }

        LoadingIcon.InstantiateTo(loadingIconPos);
        // InitModel refreshes the train first and judges it afterwards. It asks for a new day if
        // the train is inactive, its completion time is past, or its reset time is past while it
        // isn't in progress. The screen is filled only when that chain is done, because the items,
        // labels and cut-in read its results.
        InitModel().AddTo(this).Conflict(ShowMessageAndClose).Done(_ =>
        {
            ShowRequests();
            OpenFeverCutin();
            SetGoldRushContents();
        });
    }

    /// <summary>Comes back from the rewards, among which there are decorations that raise the bonus.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        // The labels multiply the train's reward by its riders, so they are worked out again only
        // for an active train. The request items are left as they are.
        if (BusinessTrain.IsActive)
        {
            SetLabels();
        }
    }

    public void UpdateView()
    {
        ShowClosed(false);
        GenerateItems();
        SetStartingButton();
        SetLabels();
    }

    public void OnRequestItemClicked(IBusinessRequestModel request)
    {
        var window = UIManager.Instance.PresentUI<BusinessAssignWindow>();
        window.Initialize(BusinessTrain, request);
        // Assigning and changing a request only need a redraw, since the model already holds the
        // result. A conflict means the model can't be relied on, so the train is fetched again and
        // idle riders are released before the redraw.
        window.onAssigned = window.onChangedRequest = UpdateView;
        window.onAssignedConflict = () => Manager.RefreshTrain().WithLock().AddTo(this).Done(_ => ShowRequests());
    }

    /// <summary>Opens a place that isn't the player's own request. A free one leads to requests of other players.</summary>
    public void OnAssistancesRequestItemClicked(IBusinessRequestModel request)
    {
        // A place that already has a rider is handled like an own request; only an empty one opens
        // the list of assistances.
        if (request.AssignedAvatar is not null)
        {
            OnRequestItemClicked(request);
        }
        else
        {
            UIManager.Instance.PresentUI<BusinessAssistancesWindow>().Initialize(UpdateView);
        }
    }

    public void OnRequestClearButton(IBusinessRequestModel request)
    {
        // The rider is looked up before the server unassigns the request and is kept for the
        // callback, which has to release that same rider afterwards.
        var rider = BusinessAvatarAction.RiderOf(request);
        BusinessScreens.WarnOfOB(
            rider,
            request.IsCompleted,
            "ConfirmationCancelOB.Message",
            () => Manager.ModelAction.UnassignRequest(request.Id).WithLock().AddTo(this).Conflict(BusinessScreens.TellRefusal).Done(_ =>
            {
                Manager.AvatarAction.ExecuteUnassign(rider);
                UpdateView();
            }));
    }

    /// <summary>
    /// The inner assignment flips the field and its value goes straight to the icon, so the two
    /// can't drift apart. Nothing is sent to the server here.
    /// </summary>
    public void OnFriendOnlyButtonClicked() => friendOnlyCheckIcon.SetActive(friendOnly = !friendOnly);

    /// <summary>
    /// Nothing is gained until the server agrees. The rewards are then reckoned from BusinessTrain,
    /// which must still hold the riders and reward of this departure, so don't renew or refresh the
    /// train ahead of GainBusinessReward.
    /// </summary>
    public void OnDepartButtonClick() => Manager.ModelAction.DepartTrain(friendOnly).WithLock().AddTo(this).Conflict(ShowMessageAndClose).Done(_ =>
    {
        BusinessStorage.Update(BusinessTrain);
        this.CloseWindow();
        GainBusinessReward(BusinessTrain.DepartureReward);
        onStart?.Invoke();
        Manager.SlideOutSummaryPanel();
    });

    public void OnRecallButtonClick() => OpenReturnTrainDialogByMoney();

    protected override void SetLabels()
    {
        base.SetLabels();
        rideRateLabel.Text = $"{BusinessTrain.RiderCount * percentOfASeat}%";
        SetRewardLabels(BusinessTrain.DepartureReward, BusinessTrain.RiderCount);
    }

    /// <summary>What the points of so many riders come to, and how much of it is owed to the king's fashions.</summary>
    private static (int All, int Trend) Points(IBusinessDepartureRewardModel reward, int riders)
    {
        // The trend is reckoned from the unmagnified points and is contained in All. With 3 riders
        // at 10 points and a trend of 5, the sums before magnifying are 35 and 5; if Magnify
        // doubled them, the result would be (70, 10).
        var points = riders * reward.BusinessPoint;
        var trend = EvtBusiness.Current.GetTotalKingTrend(points);
        return (Fever.Magnify(points + trend), Fever.Magnify(trend));
    }

    private static void GainBusinessReward(IBusinessDepartureRewardModel reward)
    {
        var riders = BusinessTrain.RiderCount;
        // Money and business points are skipped when a rider earns none of them; rank points and
        // experience are passed on without that check.
        if (reward.Money > 0)
        {
            IngameController.ObtainMoneyWithHomingIcon(riders * reward.Money, default);
        }

        IngameController.AddRankPoint(riders * reward.RankPoint, default, IconLauncher.Type.Homing, isSupportActive: true);
        IngameController.AddExp(riders * reward.ExpPoint, default, IconLauncher.Type.Homing, isSupportActive: true);
        if (reward.BusinessPoint > 0)
        {
            // Uses the same Points as the labels, so the icon carries the plain points and the
            // trend together.
            IconLauncher.Instance.CreateHomingBusinessPointIcon(default, Points(reward, riders).All, BusinessTexts.PointColorCode);
        }
    }

    /// <summary>Makes the train ready for today; a gold rush that is due begins now.</summary>
    private static Promise<Unit> InitModel() => Manager.RefreshTrain()
        .Then(static _ => !BusinessTrain.IsActive || BusinessTrain.CompleteAt < GameTime.Now || (BusinessTrain.ResetedAt < GameTime.Now && !BusinessTrain.IsInProgress)
            ? Manager.ModelAction.DailyInitializeTrain().Then(static _ => Manager.LoadBusiness())
            : UnitPromise.Resolved)
        .Then(static _ => Manager.ModelAction.ShowFever(dontStart: false));

    private static void OpenFeverCutin()
    {
        // Only the player's home shows the cut-in, and only when ShowableCutin agrees. Any state
        // it lets through other than GoldRush gets the super template.
        if (SceneContext.IsHome && BusinessGoldRushCutin.ShowableCutin(Fever))
        {
            var template = Fever.State == BusinessFeverState.GoldRush ? "CutinGoldRush" : "CutinSuperGoldRush";
            UIManager.Instance.PresentUI<BusinessGoldRushCutin>(template, null).Initialize(Fever);
        }
    }

    /// <summary>The server may have dropped requests whose work is done.</summary>
    private void ShowRequests()
    {
        // Riders are released before the redraw, so that the items and the departure button are
        // built after the avatars have been brought in line with the requests.
        Manager.AvatarAction.ReleaseIdleRiders(BusinessTrain.Requests);
        UpdateView();
    }

    private void UpdateViewCloseOfBusiness()
    {
        // SetStartingButton isn't run on this path, so the reason label has to be hidden here; the
        // reward labels are still filled.
        ShowClosed(true);
        disableRemainCount.Object.SetActive(false);
        SetLabels();
    }

    private void ShowClosed(bool isClosed)
    {
        // The message and the recall button are the exact opposite of the departure button, so a
        // player can either depart or buy, never both.
        endBusinessMessage.SetActive(isClosed);
        recallButton.SetActive(isClosed);
        startingButton.Object.SetActive(!isClosed);
    }

    private void GenerateItems()
    {
        // Takes away the loading icon that Initialize put there; on later redraws there is none
        // left to remove.
        Util.DeleteAllChildren(loadingIconPos);
        grid.Fill(BusinessTrain.Requests, request => request.IsOthers ? friendItemPrefab : itemPrefab, (BusinessRequestItem item, IBusinessRequestModel request, int _) =>
        {
            item.Initialize(BusinessTrain, request, BaseDepth + 1);
            // The handler follows the same test as the prefab: requests of others go through the
            // check for a free place, own ones open the assign window directly.
            item.onTapped = request.IsOthers ? OnAssistancesRequestItemClicked : OnRequestItemClicked;
            item.onClear = OnRequestClearButton;
            // A request that finishes while the screen is open may be the last one the train waits
            // for, so the button is judged again without rebuilding the list.
            item.onComplete = SetStartingButton;
        });
    }

    private void SetStartingButton()
    {
        startingButton.Enabled = BusinessTrain.CanDepart;
        disableRemainCount.Object.SetActive(!BusinessTrain.CanDepart);

        // While another request is on its way, the player may have nobody left to choose.
        var isVacant = BusinessTrain.Requests.Any(static request => request is { IsOthers: false, IsEnable: true, AssignedAvatar: null });
        // A single enabled request of the player's own without an avatar is enough for
        // CannotDepart. With two own requests, one filled and one empty, that text shows; once
        // both are filled but CanDepart is still false, it becomes Preparing. The text is set even
        // while the label is hidden.
        disableRemainCount.Text = Localization.Get(isVacant ? "BusinessView.CannotDepart" : "BusinessView.Preparing");
    }

    private void SetRewardLabels(IBusinessDepartureRewardModel departureReward, int rideAvatarCount)
    {
        var (all, trend) = Points(departureReward, rideAvatarCount);
        // Subtracting the trend from the total, instead of magnifying the plain points on their
        // own, makes the two labels add up to what is paid: 70 in all with a trend of 10 shows 60
        // and 10.
        rewardPointLabel.Text = $"{all - trend}";
        rewardTrendBonusLabel.Text = $"{trend}";
        rewardRankPointLabel.Text = $"{rideAvatarCount * departureReward.RankPoint}";
        rewardExpLabel.Text = $"{rideAvatarCount * departureReward.ExpPoint}";
        rewardMoneyLabel.Text = $"{rideAvatarCount * departureReward.Money:N0}";
        // Both branches set colour and effect, so a redraw after the rush has ended puts the plain
        // look back.
        foreach (var label in (ReadOnlySpan<Label>)[rewardPointLabel, rewardTrendBonusLabel])
        {
            (label.Color, label.Effect) = Fever.IsActive ? (BusinessTexts.Gold, TextEffect.Outline) : (plainPointColor, TextEffect.None);
        }
    }

    /// <summary>Sells another departure for coins, or for crystals when the player hasn't enough coins.</summary>
    private void OpenReturnTrainDialogByMoney()
    {
        var price = EvtBusiness.Current.setting.moneyForActivate;
        ButlerUseMoneyWindow.GenerateYesNo(price, Localization.Get("BusinessView.ReturnTrain.Message")).onOK = _ =>
        {
            // The purse is checked when the player confirms, not when the dialog opens; too few
            // coins lead to the crystal dialog instead of a request.
            if (Game.User.Money < price)
            {
                OpenReturnTrainByCrystal();
                return;
            }

            Recall(Manager.ModelAction.ActivateTrainWithMoney(), () =>
            {
                IngameController.PayMoney(price);
            });
        };
    }

    private void OpenReturnTrainByCrystal()
    {
        var price = EvtBusiness.Current.setting.crystalForActivate;
        var dialog = ButlerUseCrystalWindow.GenerateYesNo(price, Localization.Get("BusinessView.ReturnTrain.ByCrystal.Message"));
        // The added conflict handler closes the crystal dialog, which Recall knows nothing of. The
        // payment is wrapped in an action, so apply runs only after the server has accepted.
        dialog.onUseCrystal = apply => Recall(Manager.ModelAction.ActivateTrainWithCrystal().Conflict(_ => dialog.Close()), () => apply(price, default));
    }

    /// <summary>Not tied to the view: what the server has taken is paid, whatever becomes of the window.</summary>
    private void Recall(Promise<Unit> request, Action pay) => request.WithLock().Conflict(message =>
    {
        this.CloseWindow();
        ConfirmWindow.GenerateOK(message);
    }).Done(_ =>
    {
        // Payment comes first, then the listener is told, and the window closes last. The refresh
        // is started but not waited for.
        pay();
        onRecall?.Invoke();
        Manager.RefreshTrain();
        this.CloseWindow();
    });

    /// <summary>When the event has ended meanwhile, its rewards take this screen's place.</summary>
    private void ShowMessageAndClose(string message) => ConfirmWindow.GenerateOK(message).OnDisappeared = () =>
    {
        // Checked when the message disappears, so an event that ends while the player is reading
        // counts as ended.
        if (EvtBusiness.Current.IsActive)
        {
            this.CloseWindow();
        }
        else if (Navigation is { } stack)
        {
            // The avatars are unlinked before the rewards open, and this screen leaves the stack
            // only after they have been shown.
            Manager.AvatarAction.UnlinkAllAvatars();
            ShowReward();
            stack.RemoveUI(this);
        }
    };
}
