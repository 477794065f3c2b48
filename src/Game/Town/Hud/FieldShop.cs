namespace Marrowby;

/// <summary>The shop of the field, as far as the town makes room for it.</summary>
public abstract class FieldShop : BaseUI
{
    public Action? OnOpen { get; set; }

    public Action? OnClose { get; set; }

    /// <summary>The player looks at what is for sale, and doesn't carry anything out of the shop.</summary>
    public abstract bool IsBrowsing { get; }

    /// <summary>Once, in the player's own town.</summary>
    public abstract void Initialize(UserModel userModel);

    /// <summary>Shows what the player may have now. In other towns there is nothing to show.</summary>
    public abstract void UpdateMenuItem();
}
