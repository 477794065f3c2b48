/*
 * Lets the player name one of the pending crew as captain and saves captain and crew in one edit.
 * RefreshView takes the present captain from the list as both the original and the selected one; a
 * tap then moves only the selected one. OnDecide builds the edit in UpdateContainers, and once it
 * is done IsDone tells the crew page below that nothing is left to save.
 */
using Marrowby.Engine;
using R3;
using Sailor = Marrowby.TradeShipAvatarContainerModel;

namespace Marrowby;

/// <summary>Chooses the captain of a crew, which may not be on board yet: both go to the server together.</summary>
public class TradeShipCaptainSelectView : TradeShipCrewPage
{
    private Sailor? selectedCaptain;
    private Sailor? originalCaptain;

    /// <summary>The server has the new crew.</summary>
    public bool IsDone { get; private set; }

    /// <summary>
    /// The rows are added to a list of this page, so removing an avatar who is gone leaves the
    /// caller's list as it was.
    /// </summary>
    public void InitializeWithPendingContainers(List<Sailor> selectedPendingContainers)
    {
        availableContainers.AddRange(selectedPendingContainers);
        InitializeScrollView(gone =>
        {
            availableContainers.RemoveAll(place => place.AvatarId == gone.id);
            RefreshView();
        });
        RefreshView();
    }

    public override void OnSelect(TradeShipAvatarSelectElement element) => SelectAction(element.Container);

    public override void OnDetailAvatar(TradeShipAvatarSelectElement element)
    {
        var window = ShowDetail<TradeAvatarDetailWindow>(element, "TradeShip.ContainerView.CaptainSelect.Decide");
        window.SelectionObservable.Subscribe(shown =>
        {
            // Only marks the sailor and closes the window; saving still takes OnDecide.
            SelectAction(shown);
            window.Close();
        }).AddTo(window);
    }

    public void OnDecide() => AvatarEventChecker.Instance.CheckTradeEvent(hasRetired =>
    {
        if (!hasRetired)
        {
            // The button is enabled only when the selection differs from the original, and a tap
            // never sets it to null, so a captain is there.
            UpdateContainers(selectedCaptain!);
        }
    });

    protected override bool IsSelected(Sailor container) => container == selectedCaptain;

    protected override bool IsJoined(Sailor container) => true;

    /// <summary>
    /// With no captain yet both are null and the button is off until someone is picked.
    /// </summary>
    protected override void UpdateDecideButton() => decideButton.Enabled = selectedCaptain != originalCaptain;

    protected override void RefreshView()
    {
        // Runs before the rows are refreshed, since IsSelected depends on it. It also drops a
        // captain picked but not saved.
        selectedCaptain = originalCaptain = availableContainers.Find(static place => place.IsCaptain);
        base.RefreshView();
    }

    private void SelectAction(Sailor container)
    {
        selectedCaptain = container;
        ShowSelection();
    }

    /// <summary>Makes a sailor captain: the sailor's old place, if any, is replaced by the captain's.</summary>
    private void UpdateContainers(Sailor captain)
    {
        // With A and B on board, B and C pending and B made captain, the others are just C. C and
        // a new captain's place for B are added; A and B's old place are removed, because neither
        // is among the others.
        var others = availableContainers.FindAll(place => place != captain);
        var aboard = Ship.AvatarContainers;
        Edit(
            [.. others.Where(place => !aboard.Exists(known => known.AvatarId == place.AvatarId)), new Sailor(captain.AvatarId, true)],
            aboard.FindAll(place => !others.Exists(other => other.AvatarId == place.AvatarId)),
            () =>
            {
                // Must be set before going back, since the crew page reads it as soon as it
                // resumes.
                IsDone = true;
                Navigation?.Back(true);
            });
    }
}
