using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Whether an explorer on the list takes a tool along.</summary>
public class ExplorerSelectItem : Component
{
    [Authored("Ticked when he does.")]
    private Toggle checkIconToggle = null!;

    [Authored("The tool.")]
    private Picture toolIcon = null!;

    private FacilityModel.Explorer explorerModel = null!;

    /// <summary>Gets the new state.</summary>
    public Action<bool>? onCheckBox { get; set; }

    private AvatarSelectItem SelectItem => Object.GetComponent<AvatarSelectItem>()!;

    public void Initialize(FacilityModel.Explorer explorer, MstItem tool)
    {
        explorerModel = explorer;
        new SpriteLoader(toolIcon, SpriteLoader.LoadingType.None).Load(tool.ImagePath);
        checkIconToggle.Set(explorer.useTool, notify: false);
    }

    /// <summary>Unticks the tool of an avatar that isn't chosen.</summary>
    public void OnSelectQuestAvatar(bool isSelected)
    {
        if (!isSelected && explorerModel.useTool)
        {
            Tick(false);
        }
    }

    /// <summary>Ticking the tool also chooses the avatar, if the party has room.</summary>
    public void OnCheckBox()
    {
        var isWanted = checkIconToggle.Value;
        if (isWanted == explorerModel.useTool)
        {
            return;
        }

        if (isWanted && !SelectItem.IsSelect)
        {
            SelectItem.OnTap();
        }

        checkIconToggle.Object.GetComponent<UIButtonSe>()!.Enabled = !isWanted || SelectItem.IsSelect;
        Tick(isWanted && SelectItem.IsSelect);
    }

    private void Tick(bool isChecked)
    {
        checkIconToggle.Set(isChecked, notify: false);
        if (isChecked != explorerModel.useTool)
        {
            explorerModel.useTool = isChecked;
            onCheckBox?.Invoke(isChecked);
        }
    }
}
