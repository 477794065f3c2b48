using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A way with a cell for each day of a login bonus. The maid goes one step along it, and the butler waits at its end.</summary>
public abstract class LoginBonusViewBase : WindowPage
{
    private const float cellWidth = 116;
    private const float moveMaidPosX = 70;
    private const float walkSeconds = 0.9f;

    /// <summary>So many days that are done stay in sight.</summary>
    private const int cellsBehind = 2;

    protected readonly List<LoginBonusItem> bonusItems = [];

    [Authored("What the maid says when she has arrived.")]
    protected SceneObject maidMessageBalloon = null!;

    [Authored("A day.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private Prefab startItemPrefab = null!;

    [Authored]
    private Prefab butlerItemPrefab = null!;

    [Authored("Holds the cells.")]
    private Container table = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Carries the maid. At zero she stands before the start.")]
    private SceneObject maid = null!;

    [Authored]
    private UIAvatarView maidAvarar = null!;

    private LoginBonusModel.Reward reward;
    private List<LoginBonusRewardBase> rwdDataList = [];
    private string butlerMessage = "";
    private SceneObject popupMaidBalloon = null!;
    private IDisposable? watched;

    /// <summary>The server has given it, but the client's books don't have it yet.</summary>
    private LoginBonusRewardBase? gift;

    public virtual void Initialize(LoginBonusModel.Reward reward, bool isHistory)
    {
        this.reward = reward;
        UpdateView(isHistory);
    }

    /// <summary>Lets the maid walk to today's gift. The player has it when the window that names it closes, or this one if it closes before.</summary>
    protected void WalkToGift()
    {
        gift = rwdDataList.First(one => one.DayNumber == reward.currentDay);
        navigation!.BaseUI!.OnDisappeared += TakeGift;
        BeginAnimation(OpenResultWindow);
    }

    /// <summary>The screen is locked from now on, until <see cref="OpenResultWindow"/> or the end of this view.</summary>
    protected void BeginAnimation(Action onEnd)
    {
        watched = UIManager.Instance.LockWhile(this);
        StartRoutine(StartAnimationRoutine(onEnd));
    }

    protected void SetField(IEnumerable<LoginBonusRewardBase> rwdList, string butlerText, SceneObject maidBalloon) =>
        (rwdDataList, butlerMessage, popupMaidBalloon) = ([.. rwdList.OrderBy(static rwd => rwd.DayNumber)], butlerText, maidBalloon);

    private void TakeGift()
    {
        if (gift is { } due)
        {
            gift = null;
            Presents.SetHomingEffect(LoginGift.Obtain(LoginGift.Of(due)));
        }
    }

    private void OpenResultWindow()
    {
        watched?.Dispose();
        var result = UIManager.Instance.PresentUI<LoginBonusResultWindow>();
        result.Initialize(gift!, reward.loginBonusType);
        result.OnDisappeared += () =>
        {
            TakeGift();
            if (!IsDestroyed)
            {
                maidMessageBalloon.SetActive(false);
                maidAvarar.AnimationRequest = AnimationRequest.Idle();
                StampToday();
            }
        };
    }

    private void UpdateView(bool isHistory)
    {
        GenerateItems();
        if (isHistory)
        {
            StampToday();
        }

        table.Reposition();
        scrollView.ResetPosition();
        StartRoutine(SetScrollViewPosition(reward.currentDay));
        maid.LocalPosition = new Vector3(Math.Max(0, (reward.currentDay * cellWidth) - (isHistory ? 0 : moveMaidPosX)), 0, 0);
    }

    private void StampToday() => bonusItems.Find(item => item.DayNumber == reward.currentDay)?.SetActiveRewardItem(isActive: false, forceGetted: true);

    private void GenerateItems()
    {
        Util.DeleteAllChildren(table.Object);
        bonusItems.Clear();
        startItemPrefab.InstantiateTo(table.Object);
        foreach (var rwd in rwdDataList)
        {
            var item = itemPrefab.InstantiateTo<LoginBonusItem>(table.Object);
            item.Initialize(rwd, reward.currentDay);
            bonusItems.Add(item);
        }

        butlerItemPrefab.InstantiateTo<LoginBonusButlerItem>(table.Object).Initialize(butlerMessage);
    }

    /// <summary>A list goes to its start in its first frame.</summary>
    private IEnumerator SetScrollViewPosition(int index)
    {
        yield return null;
        var hidden = scrollView.Bounds.Width - scrollView.Panel.ClipBox.Width;
        if (hidden > 0)
        {
            scrollView.SetDragAmount(Math.Clamp((index - cellsBehind) * cellWidth / hidden, 0, 1), 0);
        }
    }

    private IEnumerator StartAnimationRoutine(Action onEnd)
    {
        while (navigation?.BaseUI is not { IsAnimating: false })
        {
            yield return null;
        }

        yield return new WaitForSeconds(0.5f);
        maidAvarar.AnimationRequest = new AnimationRequest(AnimationRequest.walkTag);
        TweenPosition.Begin(maid, walkSeconds, maid.LocalPosition + new Vector3(moveMaidPosX, 0, 0));
        yield return new WaitForSeconds(walkSeconds);
        maidAvarar.AnimationRequest = AnimationRequest.Avatar.Working("LoginBonusMaid");
        popupMaidBalloon.SetActive(true);
        yield return new WaitForSeconds(1);
        onEnd();
    }
}
