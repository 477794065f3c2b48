/*
 * Lets the player choose a university for the current avatar and enter him for its examination.
 * Initialize requests the intakes, then OnLoad builds the items and UpdateView redraws from
 * selected, which the items set. The examination button leads to a question about the entry or,
 * when the places are used up, about one more place. Agreeing to enter ends in Send, by way of
 * coins or crystals, and payment is booked there after the request has succeeded. The field
 * question holds the window that blocks another press of the button.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Where somebody sits the examination. It costs coins, or crystals when those are short; so does one more place for examinees.</summary>
public class SelectUniversityView : UniversityAvatarPage
{
    [Authored("A university.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject listContents = null!;

    [Authored]
    private Button examinationButton = null!;

    [Authored("Why he cannot enter.")]
    private Label warningLabel = null!;

    [Authored("No university has an intake.")]
    private SceneObject noneLabel = null!;

    [Authored]
    private SelectUniversityDetail detail = null!;

    [Authored("Greets one more place.")]
    private Effect expandEffect = null!;

    private readonly List<SelectUniversityItem> itemList = [];
    private UniversityCollection currentUniversityCatalog = [];
    private MstUniversity? selected;
    private ConfirmWindow? question;

    private static FacilityModel Facility => Game.User.Facilities.University!;

    /// <summary>The chosen intake, if the player may enter it at all.</summary>
    private UniversityModel? SelectUniversity => selected is { IsOpenToPlayer: true } ? currentUniversityCatalog.FindByMstId(selected.Id) : null;

    public override void Initialize(List<AvatarModel> avatars, AvatarModel avatar)
    {
        base.Initialize(avatars, avatar);
        noneLabel.SetActive(false);
        // With intakes already known, refreshing their counts is enough; otherwise they are
        // fetched. Both ways end in OnLoad, and the icon turns until then.
        var loading = LoadingIcon.InstantiateTo(listContents);
        (Universities.Currents().Count > 0 ? Universities.UpdateCounts() : Universities.Update()).AddTo(this).Done(_ =>
        {
            loading.Destroy();
            OnLoad();
        });
    }

    public void OnExaminationButton()
    {
        if (question.IsAlive() || SelectUniversity is not { } university)
        {
            return;
        }

        // With a capacity of 3, two entries leave room and lead to the entry question; a third
        // entry leads to the offer of another place instead.
        if (Universities.AllEntries().Count < Facility.Capacity)
        {
            ComfirmEntry(university);
        }
        else
        {
            ComfirmExtendCapacity();
        }
    }

    protected override void UpdateView()
    {
        base.UpdateView();
        itemList.ForEach(item => item.UpdateView(Avatar, item.MstUniversity == selected));
        // Nothing chosen yet: the message is empty without intakes, and otherwise depends on
        // whether one can still be entered.
        if (selected is null)
        {
            detail.SetMessage(currentUniversityCatalog.Count == 0 ? "" : Localization.Get(
                currentUniversityCatalog.ExistsCanEntry ? "SelectUniversityView.SelectDetail.Message" : "SelectUniversityView.EntryEndDetail.Message"));
        }
        else
        {
            detail.SetUniversity(selected, SelectUniversity, Avatar);
        }

        UpdateEntryButton();
    }

    private void UpdateEntryButton()
    {
        // The first obstacle found is the one shown. Locked covers both a university not open to
        // the player and one without a current intake, and it has to come before the last test,
        // which needs the intake.
        var warning = selected is null ? null
            : SelectUniversity is not { } university ? "SelectUniversityView.Warning.Locked"
            : !selected.IsRequirementsMet(Avatar) ? "SelectUniversityView.Warning.Requirements"
            : !university.CanEntry ? "SelectUniversityView.Warning.Aggregating"
            : null;
        warningLabel.Text = warning is null ? "" : Localization.Get(warning);
        // No choice gives no warning either, so the selection is tested separately to keep the
        // button disabled.
        examinationButton.Enabled = selected is not null && warning is null;
    }

    private static string Ask(string key, UniversityModel university) => string.Format(Localization.Get(key), university.MstUniversity.FullName);

    /// <summary>The university raises some abilities, but he is beyond its limit in all of those.</summary>
    private static bool GainsNothing(MstUniversity mst, AvatarModel.Ability ability)
    {
        (int Applied, int Own)[] all = [(mst.AppliedVitality, ability.Vitality), (mst.AppliedIntelligence, ability.Intelligence), (mst.AppliedCharm, ability.Charm)];
        // Reaching the limit counts as well. With a limit of 50 and gains in vitality and charm,
        // 50 and 60 give true, while 49 and 60 give false because vitality can still rise. A
        // university that raises none of the three gives false.
        return all.Any(static one => one.Applied > 0) && !all.Any(one => one.Applied > 0 && one.Own < mst.AbilityUpperLimit);
    }

    private void OnLoad()
    {
        currentUniversityCatalog = Universities.Currents();
        noneLabel.SetActive(currentUniversityCatalog.Count == 0);
        if (currentUniversityCatalog.Count > 0)
        {
            GenerateItems();
        }

        UpdateView();
    }

    private void GenerateItems()
    {
        // Goes through the universities of the master data, not the intakes, so one without an
        // intake can be chosen too and then shows the locked warning.
        foreach (var mst in Game.Mst.Universities.OrderBy(static mst => mst.Id))
        {
            var item = itemPrefab.InstantiateTo<SelectUniversityItem>(grid.Object);
            // Padded to four digits, so that id 7 becomes item0007 and names sort like the ids up
            // to 9999.
            item.Object.Name = $"item{mst.Id:0000}";
            item.Initialize(mst);
            item.onSelect = chosen =>
            {
                selected = chosen;
                UpdateView();
            };
            itemList.Add(item);
        }

        grid.Reposition();
        scrollView.ResetPosition();
    }

    private void ComfirmEntry(UniversityModel university)
    {
        question = ButlerUseMoneyWindow.GenerateYesNo(university.EntryMoney, Ask("SelectUniversityView.EntryDialog.Coin.Message", university));
        question.onOK = _ =>
        {
            // Asked after the player has agreed to the price, as a second question before anything
            // is sent.
            if (GainsNothing(university.MstUniversity, Avatar.ability))
            {
                AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("SelectUniversityView.EntryLimit.Message")).onOK = _ => Entry(university);
            }
            else
            {
                Entry(university);
            }
        };
    }

    private void Entry(UniversityModel university)
    {
        var money = university.EntryMoney;
        // Checked when the player has agreed, so a shortage of coins leads to the crystal question
        // rather than to a request.
        if (!Game.User.IsEnoughMoney(money))
        {
            EntryByCrystal(university);
            return;
        }

        Send(university.Entry, () =>
        {
            IconLauncher.Instance.CreateFallMoneyIcon(Vector3.Zero, -money);
            // The local balance follows the server's success; a conflict leaves it untouched.
            Game.User.Money -= money;
        });
    }

    private void EntryByCrystal(UniversityModel university)
    {
        var crystal = university.EntryCrystal;
        var window = ButlerUseCrystalWindow.GenerateYesNo(crystal, Ask("SelectUniversityView.EntryDialog.Crystal.Message", university));
        window.onUseCrystal = apply => Send(university.EntryWithCrystal, () => apply(crystal, Vector3.Zero));
        question = window;
    }

    private void Send(Func<AvatarModel, Promise<UniversityEntryModel>> enter, Action pay)
    {
        // Kept in a local, so that the answer is booked for the avatar who was sent even if the
        // page's Avatar has changed by then.
        var avatar = Avatar;
        enter(avatar).WithLock(UIManager.LockType.Normal)
            .Done(_ =>
            {
                pay();
                University.Current?.Entry(avatar);
                navigation?.PopUI(true);
            })
            .Conflict(message =>
            {
                // The question and this page are closed before the message opens, since the choice
                // made here no longer holds.
                question.Alive()?.Close();
                OnCloseButtonClicked();
                ConfirmWindow.GenerateOK(message);
            });
    }

    private void ComfirmExtendCapacity()
    {
        // Null if there is no next expansion, or if it lists no ingredient; either way the player
        // is told that no more places can be had.
        if (Facility.NextExpansion?.Ingredients.FirstOrDefault()?.Amount is not { } price)
        {
            ButlerMessagePopup.Generate(Localization.Get("SelectUniversityView.ExtendCapacityFullMessage"));
            return;
        }

        var window = ButlerUseCrystalWindow.GenerateYesNo(price, Localization.Get("SelectUniversityView.ExtendCapacityMessage"));
        // This adds a place but enters nobody: the player presses the examination button again for
        // that.
        window.onUseCrystal = apply => Facility.ExpandWithCrystal(Game.User.Items).WithLock().AddTo(this).Done(_ =>
        {
            apply(price, Vector3.Zero);
            expandEffect.Show();
            UpdateView();
        });
        question = window;
    }
}
