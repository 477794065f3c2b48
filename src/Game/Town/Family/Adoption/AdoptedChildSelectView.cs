/*
 * Lists the children the server offers and takes the chosen one into the family, at once or for
 * crystals. ReceiveSettings must come first: it sets inherit, which decides on the timer, the
 * source of the candidates and the request that is sent. RefreshView loads the candidates and Show
 * builds the entries, whose press leads to Ask. From there a plain confirmation or the crystal
 * window leads to Take, which reports the new member through onDecide or a refusal through
 * onCreateConflicted.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Children of whom the family can take one in. So soon after the last one that costs crystals, fewer with every minute. A head
/// without heirs chooses a successor here.
/// </summary>
public class AdoptedChildSelectView : NavigationUI
{
    private const float reloadSeconds = 3;

    private readonly List<AdoptedChildItem> items = [];

    [Authored("A child.")]
    private Prefab adoptedChildItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid avatarContents = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored]
    private SceneObject backButton = null!;

    [Authored("Asks for other children.")]
    private Button reloadButton = null!;

    [Authored("Where the loading icon stands.")]
    private SceneObject loadingIcon = null!;

    [Authored("Shown while the family still has to wait.")]
    private SceneObject remainingTitle = null!;

    [Authored]
    private Label remainTimeLabel = null!;

    [Authored("What it costs not to wait.")]
    private Label amountLabel = null!;

    /// <summary>
    /// Null while no wait applies; Ask chooses between the plain and the paid way by this alone.
    /// </summary>
    private RemainingCounter? counter;
    private bool inherit;

    /// <summary>Gets the new member of the family.</summary>
    public Action<AvatarModel>? onDecide { get; set; }

    /// <summary>The server didn't let the child go.</summary>
    public Action? onCreateConflicted { get; set; }

    /// <param name="inherit">The child becomes the next head.</param>
    /// <param name="forceRetire">There is no way back.</param>
    public void ReceiveSettings(bool inherit, bool forceRetire)
    {
        this.inherit = inherit;
        backButton.SetActive(!forceRetire);
        RefreshTitleView();
        RefreshView();
    }

    public void OnReloadButton() => RefreshView();

    public void OnBackButton() => navigation?.Back(true);

    /// <summary>
    /// A running timer would go on calling into labels that are gone.
    /// </summary>
    protected override void OnDestroyed() => EndTimer();

    /// <summary>
    /// Also runs as the counter's OnCompleted, and then finds the wait over. With an interval of
    /// 3600 and the last adoption at 10:00, the end is 11:00: at 10:20 a counter is started, but at
    /// 11:00 the comparison is false, the title is hidden and counter stays null.
    /// </summary>
    private void RefreshTitleView()
    {
        var (start, end) = (Game.User.LastAdoptedAt, Game.User.LastAdoptedAt.AddSeconds(Game.Config.AdoptionInterval));
        EndTimer();

        // An heir is taken in at once: a family can't be without a head.
        var adoptedTimerOnFlg = !inherit && GameTime.Now < end;
        remainingTitle.SetActive(adoptedTimerOnFlg);
        if (!adoptedTimerOnFlg)
        {
            return;
        }

        counter = new RemainingCounter { OnProgress = OnProgress, OnCompleted = RefreshTitleView };
        counter.Initialize(start, end);
        RemainingTimeExecuter.StartTimer(counter);
        OnProgress();
    }

    private void EndTimer()
    {
        RemainingTimeExecuter.StopTimer(counter);
        counter = null;
    }

    private void OnProgress()
    {
        remainTimeLabel.Text = string.Format(Localization.Get("AdoptedChildSelectView.RemainingCounter"), GameTimeHelper.GetTimeText(counter!.RemainSeconds));
        amountLabel.Text = counter.CalculateAmountOfCrystal().ToString();
    }

    /// <summary>
    /// Empties the grid and items together, since Take later goes through items to switch the
    /// buttons off. The reload button stays off until AllowReload, so it can't start a second
    /// request meanwhile; a refusal leads back instead.
    /// </summary>
    private void RefreshView()
    {
        Util.DeleteAllChildren(avatarContents.Object);
        items.Clear();
        reloadButton.Enabled = false;
        LoadingIcon.InstantiateTo(loadingIcon);
        (inherit ? Api.AvatarInheritableApi.Candidates() : Api.AvatarAdoptableApi.Candidates())
            .AddTo(this)
            .Done(Show)
            .ToldIfRefused(() => navigation?.Back(true));
    }

    private void Show(List<NpcAvatarModel> candidates)
    {
        for (var i = 0; i < candidates.Count; i++)
        {
            var item = adoptedChildItemPrefab.InstantiateTo<AdoptedChildItem>(avatarContents.Object);
            // Four digits keep the order of the names equal to that of the list: 0002 sorts before
            // 0010, while a bare 2 would sort after 10.
            item.Object.Name = $"{i:D4}_{item.Object.Name}";
            item.Initialize(candidates[i]);
            item.onAdoptedChild = Ask;
            items.Add(item);
        }

        avatarContents.Reposition();
        scrollView.ResetPosition();
        Util.DeleteAllChildren(loadingIcon);
        StartRoutine(AllowReload());
    }

    /// <summary>
    /// Started once the candidates are shown, so the seconds count from there and not from the
    /// press.
    /// </summary>
    private IEnumerator AllowReload()
    {
        yield return new WaitForSeconds(reloadSeconds);
        reloadButton.Enabled = true;
    }

    private void Ask(NpcAvatarModel child)
    {
        if (counter is null)
        {
            ConfirmWindow.Generate(
                string.Format(Localization.Get("AdoptedChildSelectView.Comfirm"), child.name),
                Localization.Get("AdoptedChildSelectView.ComfirmOk"), Localization.Get("AdoptedChildSelectView.ComfirmCancel"))
                .onOK = inherit ? _ => OnInheritedChildOK(child) : _ => OnAdoptedChildOK(child);
            return;
        }

        var dialog = ButlerUseCrystalWindow.GenerateYesNo(counter, Localization.Get("ButlerUseCrystalWindow.AdoptedSelect"));
        dialog.onUseCrystal = apply => OnForceAdoptedChildOK(child, dialog, apply);
    }

    private void OnAdoptedChildOK(NpcAvatarModel child) => Take(Game.User.AdoptAvatar(child, false), null);

    private void OnInheritedChildOK(NpcAvatarModel child) => Take(Api.AvatarInheritableApi.InheritTo(child), null);

    /// <summary>
    /// The price is read before the request, because the wait may end while the server answers, and
    /// RefreshTitleView then drops the counter. If it is already null, the price is 0. Crystals are
    /// applied only when the request succeeds; a conflict closes the dialog.
    /// </summary>
    private void OnForceAdoptedChildOK(NpcAvatarModel child, ConfirmWindow dialog, Action<int, Vector3> apply)
    {
        var price = counter?.CalculateAmountOfCrystal() ?? 0;
        Take(Game.User.AdoptAvatar(child, true).Conflict(_ => dialog.Close()), () => apply(price, Vector3.Zero));
    }

    /// <summary>
    /// Every way of taking a child ends here; onPaid is null unless crystals are used. An heir is
    /// registered before onDecide, so the listener finds it among the avatars.
    /// </summary>
    private void Take(Promise<AvatarModel> request, Action? onPaid) => request
        .WithLock()
        .AddTo(this)
        .Done(child =>
        {
            onPaid?.Invoke();
            IngameController.Achieve(MstAchievement.Categories.AdoptAvatar, 1);
            items.ForEach(static item => item.ButtonPushOff());
            if (inherit)
            {
                AvatarManager.Instance.RegisterNewAvatar(child);
            }

            onDecide?.Invoke(child);
        })
        .ToldIfRefused(onCreateConflicted);
}
