using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Tells news in banners: at most three at a time, at most a new one a second. The others wait in their order, also while the
/// notifier is switched off.
/// </summary>
public class SimpleMessageNotifier : SingletonBehaviour<SimpleMessageNotifier>
{
    private const int mostAtOnce = 3;

    private static readonly WaitForSeconds betweenTwo = new(1);

    [Authored("Stacks the banners.")]
    private Container container = null!;

    [Authored("A banner.")]
    private Prefab simpleMessage = null!;

    private readonly List<Entry> entryQueue = [];
    private bool activate;
    private bool outputNow;

    public bool Empty => entryQueue.Count == 0;

    /// <summary>Resolves with the banner when it is shown.</summary>
    public Promise<SimpleMessage> Add(string message, SimpleMessage.Pattern pattern) => Add(Entry.Category.None, 0, message, pattern);

    /// <summary>The category and the id are those by which it can be withdrawn. Resolves with the banner when it is shown.</summary>
    public Promise<SimpleMessage> Add(Entry.Category category, int contentId, string message, SimpleMessage.Pattern pattern)
    {
        var entry = new Entry(category, contentId, message, pattern);
        entryQueue.Add(entry);
        ShowQueue();
        return entry.Deferred;
    }

    /// <summary>Adds news of an avatar. They are withdrawn when the avatar leaves the family.</summary>
    public Promise<SimpleMessage> AddWithAvatarCategory(int contentId, string message, SimpleMessage.Pattern pattern) =>
        Add(Entry.Category.Avatar, contentId, message, pattern);

    /// <summary>News of a voyage.</summary>
    public Promise<SimpleMessage> AddWithTradeCategory(string message, int contentId, SimpleMessage.Pattern pattern) =>
        Add(Entry.Category.Trade, contentId, message, pattern);

    /// <summary>Withdraws what waits; their promises are disposed. Banners that are shown stay.</summary>
    public void Delete(Entry.Category category, int contentId)
    {
        if (category == Entry.Category.None)
        {
            return;
        }

        var withdrawn = entryQueue.FindAll(entry => entry.Kind == category && entry.ContentId == contentId);
        foreach (var entry in withdrawn)
        {
            entryQueue.Remove(entry);
            entry.Deferred.Dispose();
        }
    }

    public void Activate()
    {
        activate = true;
        ShowQueue();
    }

    /// <summary>Those that are shown finish; no new ones come.</summary>
    public void Deactivate() => activate = false;

    private void ShowQueue()
    {
        if (entryQueue.Count > 0 && activate && !outputNow)
        {
            outputNow = true;
            StartRoutine(Output());
        }
    }

    private IEnumerator Output()
    {
        while (entryQueue.Count > 0 && activate && container.Object.ChildCount < mostAtOnce)
        {
            var entry = entryQueue[0];
            entryQueue.RemoveAt(0);
            Show(entry);
            container.Reposition();
            yield return betweenTwo;
        }

        outputNow = false;
    }

    private void Show(Entry entry)
    {
        var banner = UIManager.Instance.GenerateUI<SimpleMessage>(simpleMessage);
        Util.Reparent(container.Object, banner.Object);
        banner.Initialize(entry.Message, entry.Pattern, () =>
        {
            // It leaves its place at once, so that the next one can have it.
            banner.Object.SetParent(Object);
            container.Reposition();
            ShowQueue();
        });
        banner.Open();
        entry.Deferred.Resolve(banner);
    }

    /// <summary>News that waits to be shown.</summary>
    public sealed record Entry(Entry.Category Kind, int ContentId, string Message, SimpleMessage.Pattern Pattern)
    {
        public enum Category
        {
            None = 0,
            Avatar = 1,
            Trade = 2,
            Cart = 3,
            Mission = 4,
        }

        public Deferred<SimpleMessage> Deferred { get; } = new();
    }
}
