/*
 * Shows one tab of the exchange list with its count and switches between an open and a closed
 * look. A press calls onSelect only while the tab is closed, so pressing the open one doesn't load
 * its list again; the owner closes the other tab through SetActive.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Those who came, or those who went, with their number.</summary>
public class ExchangedTab : Component
{
    [Authored]
    private Button button = null!;

    [Authored]
    private Label countLabel = null!;

    [Authored("Its look while it is open.")]
    private SceneObject enabledSprite = null!;

    [Authored("Its look while it is closed.")]
    private SceneObject disabledSprite = null!;

    private bool isActive;

    public Action? onSelect { get; set; }

    public void Initialize(bool flag, int count)
    {
        SetActive(flag);
        SetCount(count);
    }

    public void SetActive(bool flag)
    {
        isActive = flag;
        enabledSprite.SetActive(flag);
        disabledSprite.SetActive(!flag);
    }

    public void SetCount(int count) => countLabel.Text = string.Format(Localization.Get("ExchangedAvatarListView.Count"), count);

    public void EnableButtons() => button.Enabled = true;

    public void DisableButtons() => button.Enabled = false;

    public void OnButtonClicked()
    {
        if (!isActive)
        {
            onSelect?.Invoke();
        }

        // The callback may have set this look already; setting it twice changes nothing.
        SetActive(true);
    }
}
