/*
 * Lists the universities for the avatar shown and enters it for the chosen one. Initialize loads
 * the intakes, OnLoad builds the items, and a tap on an item sets SelectMstUniversity and redraws
 * the page through UpdateView. The examination button leads to ComfirmEntry while places are free
 * and to ComfirmExtendCapacity otherwise. Both ways of paying for an entry meet in Send, which
 * pays only after the entry has been accepted.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Where an avatar sits the examination. It costs coins, or crystals when those are short; so does one more place for examinees.</summary>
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

    [Authored("Why the avatar can't enter.")]
    private Label warningLabel = null!;

    [Authored("No university has an intake.")]
    private SceneObject noneLabel = null!;

    [Authored]
    private SelectUniversityDetail detail = null!;

    [Authored("Greets one more place.")]
    private Effect expandEffect = null!;

    private readonly List<SelectUniversityItem> itemList = [];
    /// <summary>
    /// Empty until OnLoad, so a redraw before that finds no intake instead of a null.
    /// </summary>
    private UniversityCollection currentUniversityCatalog = [];
    /// <summary>
    /// The last window that asked for coins or crystals. While it is alive the examination button
    /// does nothing, and a conflict closes it.
    /// </summary>
    private ConfirmWindow? question;

    private static FacilityModel Facility => Game.User.Facilities.University!;

    /// <summary>None until the player has chosen.</summary>
    private MstUniversity? SelectMstUniversity { get; set; }

    /// <summary>The chosen intake, if the player may enter it at all.</summary>
    private UniversityModel? SelectUniversity =>
        SelectMstUniversity is { IsOpenToPlayer: true } chosen ? currentUniversityCatalog.FindByMstId(chosen.Id) : null;

    public override void Initialize(List<AvatarModel> avatars, AvatarModel avatar)
    {
        base.Initialize(avatars, avatar);
        UpdateCurrentUniversity();
    }

    public void OnExaminationButton()
    {
        // Without an enterable intake there is nothing to ask, so the tap is dropped just as it is
        // while a question is open.
        if (question.IsAlive() || SelectUniversity is not { } university)
        {
            return;
        }

        // Entries at all universities share the building's capacity. With 3 places, 2 entries lead
        // to the entry question and 3 to the offer of one more place.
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
        UpdateDetails();
        itemList.ForEach(item => item.UpdateView(Avatar, item.MstUniversity == SelectMstUniversity));
        UpdateEntryButton();
    }

    private void UpdateDetails()
    {
        if (SelectMstUniversity is { } chosen)
        {
            detail.SetUniversity(chosen, SelectUniversity, Avatar);
        }
        else
        {
            // With no intake at all the text stays blank, because noneLabel already says so.
            detail.SetMessage(currentUniversityCatalog.Count == 0 ? "" : Localization.Get(
                currentUniversityCatalog.ExistsCanEntry ? "SelectUniversityView.SelectDetail.Message" : "SelectUniversityView.EntryEndDetail.Message"));
        }
    }

    private void UpdateEntryButton()
    {
        // The order decides which warning is seen: no choice, no enterable intake, the first unmet
        // requirement, then an intake that takes no more entries. An avatar that falls short is
        // told so even when entry has closed.
        var warning = SelectMstUniversity is not { } chosen ? null
            : SelectUniversity is not { } university ? "SelectUniversityView.Warning.Locked"
            : chosen.Requirements.Find(requirement => !requirement.IsRequirementMet(Avatar)) is { } unmet ? WarningOf(unmet)
            : !university.CanEntry ? "SelectUniversityView.Warning.Aggregating"
            : null;
        warningLabel.Text = warning is null ? "" : Localization.Get(warning);
        // No choice gives no warning either, so the choice has to be tested separately.
        examinationButton.Enabled = SelectMstUniversity is not null && warning is null;
    }

    /// <summary>The table has no row for the character, so the words must tell what is wrong with it.</summary>
    private static string WarningOf(MstUniversityRequirement unmet) => unmet.Category == MstUniversityRequirement.Categories.Personality
        ? $"SelectUniversityView.Warning.Personality.{unmet.RelationalOperator}"
        : "SelectUniversityView.Warning.Requirements";

    private static string Ask(string key, UniversityModel university) => string.Format(Localization.Get(key), university.MstUniversity.FullName);

    /// <summary>The university raises nothing, and doesn't pretend to.</summary>
    private static bool IsAllPowerDown(MstUniversity mst) => mst is { AppliedVitality: <= 0, AppliedIntelligence: <= 0, AppliedCharm: <= 0 };

    /// <summary>Whether the avatar can still gain in an ability that the university raises.</summary>
    private static bool ExistPowerUp(MstUniversity mst, AvatarModel.Ability ability)
    {
        // Only abilities with a positive base value count. With a limit of 100, an avatar at 99
        // can still gain and one at 100 can't; an ability that the university lowers is passed
        // over.
        return CanPowerUp(mst.AppliedVitality, ability.Vitality) || CanPowerUp(mst.AppliedIntelligence, ability.Intelligence) || CanPowerUp(mst.AppliedCharm, ability.Charm);

        bool CanPowerUp(int baseValue, int avatarValue) => baseValue > 0 && avatarValue < mst.AbilityUpperLimit;
    }

    private void UpdateCurrentUniversity()
    {
        noneLabel.SetActive(false);
        // A catalogue that is already there only has its counts refreshed; an empty one is fetched
        // whole. The icon turns until the answer arrives.
        var loading = LoadingIcon.InstantiateTo(listContents);
        (Universities.Currents().Count > 0 ? Universities.UpdateCounts() : Universities.Update()).AddTo(this).Done(_ =>
        {
            loading.Destroy();
            OnLoad();
        });
    }

    private void OnLoad()
    {
        currentUniversityCatalog = Universities.Currents();
        noneLabel.SetActive(currentUniversityCatalog.Count == 0);
        if (currentUniversityCatalog.Count > 0)
        {
            // Items are built only when there is an intake, but then for each university of the
            // table, so some may have no intake of their own.
            GenerateItems();
        }

        UpdateView();
    }

    private void GenerateItems()
    {
        foreach (var mst in Game.Mst.Universities.OrderBy(static mst => mst.Id))
        {
            var item = itemPrefab.InstantiateTo<SelectUniversityItem>(grid.Object);
            // Four digits make the names sort like the ids: 7 becomes item0007 and 12 becomes
            // item0012.
            item.Object.Name = $"item{mst.Id:0000}";
            item.Initialize(mst);
            item.onSelect = chosen =>
            {
                // The choice is stored before the redraw, which goes through the whole list and so
                // also clears the mark on the item chosen before.
                SelectMstUniversity = chosen;
                UpdateView();
            };
            itemList.Add(item);
        }

        // The grid is laid out once all items are in it, and the scroll position is reset after
        // that.
        grid.Reposition();
        scrollView.ResetPosition();
    }

    private void ComfirmEntry(UniversityModel university)
    {
        question = ButlerUseMoneyWindow.GenerateYesNo(university.EntryMoney, Ask("SelectUniversityView.EntryDialog.Coin.Message", university));
        question.onOK = _ =>
        {
            // A second question comes only if the university raises something and the avatar has
            // reached the limit in all that it raises. One that raises nothing is entered without
            // it.
            if (IsAllPowerDown(university.MstUniversity) || ExistPowerUp(university.MstUniversity, Avatar.ability))
            {
                Entry(university);
            }
            else
            {
                AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("SelectUniversityView.EntryLimit.Message")).onOK = _ => Entry(university);
            }
        };
    }

    private void Entry(UniversityModel university)
    {
        var money = university.EntryMoney;
        // Coins are checked here, after the player has agreed to the price. If they are short, the
        // same entry is offered for crystals with a question of its own.
        if (!Game.User.IsEnoughMoney(money))
        {
            EntryByCrystal(university);
            return;
        }

        // The amount was read before the request, so the sum paid is the one that was checked.
        Send(university.Entry, () =>
        {
            IngameController.PayMoney(money);
        });
    }

    private void EntryByCrystal(UniversityModel university)
    {
        var crystal = university.EntryCrystal;
        var window = ButlerUseCrystalWindow.GenerateYesNo(crystal, Ask("SelectUniversityView.EntryDialog.Crystal.Message", university));
        // The window supplies the action that takes the crystals; it is kept back until the entry
        // is accepted.
        window.onUseCrystal = apply => Send(university.EntryWithCrystal, () => apply(crystal, Vector3.Zero));
        question = window;
    }

    private void Send(Func<AvatarModel, Promise<UniversityEntryModel>> enter, Action pay)
    {
        // Held in a local, so the answer is applied to the avatar that was sent even if the page
        // shows another by then.
        var avatar = Avatar;
        enter(avatar).WithLock(UIManager.LockType.Normal)
            .Done(_ =>
            {
                pay();
                OnEntryDone(avatar);
            })
            .Conflict(message =>
            {
                // The question goes first, then this page, and only then is the message shown, so
                // it isn't left lying over a page that is out of date.
                question.Alive()?.Close();
                OnCloseButtonClicked();
                ConfirmWindow.GenerateOK(message);
            });
    }

    private void OnEntryDone(AvatarModel avatar)
    {
        University.Current?.Entry(avatar);
        navigation?.PopUI(true);
    }

    private void ComfirmExtendCapacity()
    {
        // The price is the amount of the first ingredient of the next expansion. No expansion, or
        // one without ingredients, gives null and the message that the building is full.
        if (GetRequireExtendCrystal() is not { } price)
        {
            ButlerMessagePopup.Generate(Localization.Get("SelectUniversityView.ExtendCapacityFullMessage"));
            return;
        }

        var window = ButlerUseCrystalWindow.GenerateYesNo(price, Localization.Get("SelectUniversityView.ExtendCapacityMessage"));
        window.onUseCrystal = apply => ExtendCapacity(price, apply);
        question = window;
    }

    /// <summary>None when the building can hold no more.</summary>
    private static int? GetRequireExtendCrystal() => Facility.NextExpansion?.Ingredients.FirstOrDefault()?.Amount;

    /// <summary>
    /// The question must be set by now, because its CloseRefused is taken as the conflict handler;
    /// ComfirmExtendCapacity stores the window there. After success the redraw shows the new
    /// capacity, and the next tap on the examination button can pass the capacity test.
    /// </summary>
    private void ExtendCapacity(int needCrystal, Action<int, Vector3> apply) => Facility.ExpandWithCrystal(Game.User.Items).WithLock().AddTo(this).Conflict(question!.CloseRefused).Done(_ =>
    {
        apply(needCrystal, Vector3.Zero);
        UpdateView();
        expandEffect.Show();
        periodLabel.ShowExpansion();
    });
}
