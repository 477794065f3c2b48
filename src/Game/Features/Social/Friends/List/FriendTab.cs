/*
 * Switches between friends, sent offers and received offers, and tells onTabChanged which part was
 * clicked. A click first sets the look of the tabs, then Change stores the part and calls the
 * listener. Initialize sets the look only and calls no listener.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Friends, and offers of friendship in both directions.</summary>
public class FriendTab : Component
{
    [Authored]
    private SmallTab listButton = null!;

    [Authored]
    private SmallTab sentButton = null!;

    [Authored]
    private SmallTab receivedButton = null!;

    [Authored("Offers that wait for an answer.")]
    private Badge receivedBadge = null!;

    public int ReceivedCount
    {
        set => receivedBadge.Count = value;
    }

    /// <summary>The part that is open.</summary>
    public FriendListTabType CurrentFriendTabType { get; private set; } = FriendListTabType.Friend;

    public Action<FriendListTabType>? onTabChanged { get; set; }

    /// <summary>Offers are looked after at home.</summary>
    public void Initialize()
    {
        ChooseActiveTab(false, true, true);
        // Away from home just the tab of friends is left.
        sentButton.Object.SetActive(SceneContext.IsHome);
        receivedButton.Object.SetActive(SceneContext.IsHome);
    }

    /// <summary>The one that can't be pressed is open.</summary>
    public void ChooseActiveTab(bool list, bool sent, bool received)
    {
        // The arguments say which tabs can still be pressed, the opposite of IsOpen: false, true,
        // true opens the list and closes the other two.
        listButton.IsOpen = !list;
        sentButton.IsOpen = !sent;
        receivedButton.IsOpen = !received;
    }

    public void OnListClicked()
    {
        ChooseActiveTab(false, true, true);
        Change(FriendListTabType.Friend);
    }

    public void OnSentClicked()
    {
        ChooseActiveTab(true, false, true);
        Change(FriendListTabType.FriendSent);
    }

    public void OnRecievedClicked()
    {
        ChooseActiveTab(true, true, false);
        Change(FriendListTabType.FriendReceived);
    }

    private void Change(FriendListTabType tab)
    {
        // Stored before the call, so a listener that reads CurrentFriendTabType finds the new
        // part.
        CurrentFriendTabType = tab;
        onTabChanged?.Invoke(tab);
    }
}
