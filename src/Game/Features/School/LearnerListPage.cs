using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Those of the family who learn somewhere or could, to choose one of them.</summary>
public abstract class LearnerListPage : WindowPage
{
    [Authored("One of them.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Shown when the list is empty.")]
    private SceneObject noneLabel = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject loadingIcon = null!;

    private bool isFilled;

    /// <summary>Something may have changed on the page above.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        if (isFilled)
        {
            UpdateView();
        }
    }

    /// <summary>The head of the family, a gifted child, then the youngest first.</summary>
    protected static AvatarCollection InOrder(IEnumerable<AvatarModel> people)
    {
        var byAge = new AvatarCollection(people);
        byAge.SortBirthday(true);
        var sorted = new AvatarCollection(byAge.OrderByDescending(IngameController.IsGiftedAvatar));
        sorted.HeadToFirst();
        return sorted;
    }

    protected void ShowLoading()
    {
        noneLabel.SetActive(false);
        LoadingIcon.InstantiateTo(loadingIcon);
    }

    /// <summary>Fills the list once everything has been told that may change who is on it.</summary>
    protected void UpdateProposal() => AvatarEventChecker.Instance.ReloadProposal(_ =>
    {
        if (!IsDestroyed)
        {
            AvatarEventCheck();
            StartRoutine(WaitForSequences());
        }
    });

    protected virtual void AvatarEventCheck() => AvatarEventChecker.Instance.CheckAllEvent(isFirstCheck: false, start: true, null);

    protected abstract void UpdateView();

    /// <summary>Makes a cell for each of them.</summary>
    protected void Fill(List<AvatarModel> people, Action<LearnerItem, AvatarModel> show, Action<AvatarModel> onSelect)
    {
        Util.DeleteAllChildren(grid.Object);
        noneLabel.SetActive(people.Count == 0);
        foreach (var (i, avatar) in people.Index())
        {
            var item = itemPrefab.InstantiateTo<LearnerItem>(grid.Object);
            item.Object.Name = $"{i:D4}_{itemPrefab.gameObject!.Name}";
            item.Initialize(avatar, Game.User.Proposals.Received.FindAll(proposal => proposal.toAvatarId == avatar.id));
            item.OnSelect = chosen =>
            {
                if (IsOnTop)
                {
                    onSelect(chosen);
                }
            };
            show(item, avatar);
        }

        grid.Reposition();
        scrollView.ResetPosition();
    }

    private IEnumerator WaitForSequences()
    {
        while (!SequenceManager.Instance.Empty)
        {
            yield return null;
        }

        Util.DeleteAllChildren(loadingIcon);
        isFilled = true;
        UpdateView();
    }
}
