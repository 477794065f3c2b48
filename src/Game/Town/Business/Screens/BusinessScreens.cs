using Marrowby.Engine;

namespace Marrowby;

/// <summary>What all screens of the train event do alike.</summary>
internal static class BusinessScreens
{
    private static readonly NumberedNames itemNames = new("item{0:000}");

    /// <summary>Makes the window's first view.</summary>
    public static T Root<T>(this WindowUI window)
        where T : BaseUI
    {
        var view = UIManager.Instance.GenerateUI<T>();
        window.SetRootUI(view);
        return view;
    }

    /// <summary>Closes the window that a view stands in, if it still stands in one.</summary>
    public static void CloseWindow(this BaseUI view) => view.Navigation?.BaseUI.Alive()?.Close();

    /// <summary>Puts a cell for each entry in the place of those that the grid has.</summary>
    public static void Fill<TEntry, TItem>(this Container grid, IEnumerable<TEntry> entries, Func<TEntry, Prefab> template, Action<TItem, TEntry, int> initialize)
        where TItem : Component
    {
        Util.DeleteAllChildren(grid.Object);
        foreach (var (index, entry) in entries.Index())
        {
            var item = template(entry).InstantiateTo<TItem>(grid.Object);
            item.Object.Name = itemNames[index];
            initialize(item, entry, index);
        }

        grid.Reposition();
    }

    /// <summary>Shows the avatar's portrait, and an empty frame for null.</summary>
    public static void Show(this AvatarIconView icon, AvatarModel? avatar, AnimationRequest? mood = null)
    {
        if (avatar is null)
        {
            icon.ReleaseIcon();
        }
        else
        {
            icon.GenerateIcon(avatar, mood ?? AnimationRequest.Idle());
        }
    }

    public static void TellRefusal(string message) => ConfirmWindow.GenerateOK(message);

    /// <summary>Warns the player before a retired rider leaves a job, because the crystals don't come back.</summary>
    /// <param name="rider">Who leaves; null for nobody.</param>
    /// <param name="isDone">Others have finished the job. Then the crystals do come back.</param>
    /// <param name="key">The question.</param>
    /// <param name="action">Follows at once for all others.</param>
    public static void WarnOfOB(AvatarModel? rider, bool isDone, string key, Action action)
    {
        if (rider is { retired: true })
        {
            var question = isDone
                ? ConfirmWindow.GenerateYesNo(Text(key))
                : AttentionConfirmWindow.GenerateYesNo(Text(key), Text("Attention.Message"), "AttentionSmallConfirmWindow");
            question.onOK = _ => action();
        }
        else
        {
            action();
        }

        static string Text(string key) => Localization.Get("BusinessAppointmentView." + key);
    }

    public static void LetButlerTell(string message) => AvatarConfirmWindow.GenerateOKAsButler(message);
}
