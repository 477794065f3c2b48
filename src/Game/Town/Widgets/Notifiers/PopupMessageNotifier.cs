using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets words rise from a place of the town or of a screen. The same words at the same place take the place of the old ones.</summary>
public class PopupMessageNotifier : SingletonBehaviour<PopupMessageNotifier>
{
    private const int depthOverTown = 2;

    [Authored("Holds the words.")]
    private SceneObject uiRoot = null!;

    [Authored("The words.")]
    private Prefab popupMessage = null!;

    private readonly List<PopupMessage> msgList = [];

    /// <summary>From a point of the town, as its camera shows it now.</summary>
    public void NoticeMessage(string text, Vector3 position, AwakeSeType.SeType type) =>
        LieOverTown(Notice(text, WidgetGlobalPointToWidgetLocalPoint(FieldPoints.ToInterface(position)), type));

    /// <summary>Answers a tap on a thing of the town. Its foot may lie beyond the edge of the window: the answer is read all the same.</summary>
    public void AnswerTap(string text, Vector3 position)
    {
        var place = WidgetGlobalPointToWidgetLocalPoint(FieldPoints.ToInterface(position));
        if (WidgetRoot.Current.Alive() is { } window)
        {
            var edge = new Vector3(window.Size / 2, 0);
            place = Vector3.Clamp(place, -edge, edge);
        }

        LieOverTown(Notice(text, place, AwakeSeType.SeType.Normal));
    }

    /// <summary>From a point of the interface, above everything that is open.</summary>
    /// <param name="isInTown">A thing of the town is seen there.</param>
    public void NoticeMessageOnUI(string text, Vector3 position, AwakeSeType.SeType type, bool isInTown = false)
    {
        var words = Notice(text, WidgetGlobalPointToWidgetLocalPoint(position), type);
        words.BaseDepth = UIManager.NextUnusedPanelDepth();
        words.BaseRenderQueue = UIManager.NextUnusedRenderQueue();
        if (isInTown)
        {
            KeepOffPlates(words);
        }
    }

    public PopupMessage Notice(string text, Vector3 position, AwakeSeType.SeType type)
    {
        if (msgList.Find(words => words.Equals(text, position)) is { } old)
        {
            msgList.Remove(old);
            old.Close();
        }

        var message = UIManager.Instance.GenerateUI<PopupMessage>(popupMessage);
        Util.Reparent(uiRoot, message.Object);
        message.Initialize(text, position, type);
        message.onFinishAnime = OnFinishAnime;
        msgList.Add(message);
        message.Open();
        return message;
    }

    public Vector3 WidgetGlobalPointToWidgetLocalPoint(Vector3 point) => uiRoot.ToLocal(point) with { Z = 0 };

    public void OnFinishAnime(PopupMessage msg) => msgList.Remove(msg);

    private void LieOverTown(PopupMessage words)
    {
        words.BaseDepth = depthOverTown;
        KeepOffPlates(words);
    }

    /// <summary>Neither the words nor what the HUD tells could be read where they cross. All of its plates can be touched.</summary>
    private void KeepOffPlates(PopupMessage words)
    {
        if (IngameController.IngamePanel?.Normal is not { } hud)
        {
            return;
        }

        IEnumerable<Component> plates =
        [
            .. hud.Rank.Object.Parent!.GetComponentsInChildren<TouchBox>(),
            .. hud.Status.Object.Parent!.GetComponentsInChildren<TouchBox>(),
            .. SimpleMessageNotifier.Exist ? SimpleMessageNotifier.Instance.Object.GetComponentsInChildren<SimpleMessage>() : [],
        ];
        words.KeepOff([.. plates.Select(plate => Widget.BoundsOf(plate.Object, uiRoot)).OfType<Box>()]);
    }
}
