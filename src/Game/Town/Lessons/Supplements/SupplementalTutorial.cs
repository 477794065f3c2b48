using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that is explained once, when the player meets it first.</summary>
public sealed class SupplementalTutorial
{
    private const string pathFormat = "Prefabs/Tutorial/Supplement/{0}";
    private const int mostPages = 20;

    public SupplementalTutorialModel.Categories category;

    /// <summary>The name of its pages.</summary>
    public string asset = "";

    public string title = "";

    /// <summary>Its place among those that are read again.</summary>
    public int sortPriority;

    /// <summary>None until the player has seen it.</summary>
    private SupplementalTutorialModel? model;

    private BindAsset? bindAsset;
    private Action? onCompleted;

    public string assetPath => string.Format(pathFormat, asset);

    public bool AssetIsReady => bindAsset is not null;

    public Action? OnCompleted
    {
        set => onCompleted = value;
    }

    public SupplementalTutorialModel? Model
    {
        get => model;
        set => model = value;
    }

    public bool IsIncompleted => model is null;

    /// <summary>Its pages ship with the program, so they are there at once.</summary>
    public void LoadAsset()
    {
        var pages = new List<EngineObject>();
        for (var i = 0; i < mostPages; i++)
        {
            var name = $"Page{i:00}";
            if (ShippedContent.Templates.Find($"{assetPath}/{name}") is { } page)
            {
                page.Name = name;
                pages.Add(page);
            }
        }

        bindAsset = new BindAsset([.. pages]);
    }

    public void UnloadAsset() => bindAsset = null;

    /// <summary>None when there is no such page.</summary>
    public SceneObject? FindPage(string name) => AssetIsReady
        ? BindAssetUtil.GetAsset<SceneObject>(bindAsset, name, $"AssetBundleのBindTutorialを実行してください - 「{title}」({asset})")
        : null;

    /// <summary>Opens its window, unless the player has seen it. True when it opens.</summary>
    public bool EnterTutorial()
    {
        if (model is not null)
        {
            return false;
        }

        Present().onComplete = Complete;
        return true;
    }

    /// <summary>Once more, for those who want to read it again.</summary>
    public void ShowOnly() => Present().LetLeave();

    /// <summary>The player has seen it. The server is told, without waiting for its answer.</summary>
    public void Complete()
    {
        model = new SupplementalTutorialModel { category = category };
        Game.User.supplementalTutorials.Add(model);
        SupplementalTutorialModel.Complete(category);
        onCompleted?.Invoke();
    }

    private SupplementTutorialWindow Present() => UIManager.Instance.PresentUI<SupplementTutorialWindow>(window => window.Initialize(this));
}
