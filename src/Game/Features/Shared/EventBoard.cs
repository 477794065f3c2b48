using Marrowby.Engine;

namespace Marrowby;

/// <summary>The board on the square that tells what is going on.</summary>
public class EventBoard : EventObjectBase
{
    [Authored, Names(NamesAttribute.Sound)]
    private string tapSE = "";

    private EventBoardWindow? window;

    public override void OnTap(bool isHome)
    {
        if (tapSE.Length > 0)
        {
            SoundManager.Instance.PlaySound(tapSE);
        }

        base.OnTap(isHome);
        window = window.Alive() ?? UIManager.Instance.PresentUI<EventBoardWindow>();
    }
}
