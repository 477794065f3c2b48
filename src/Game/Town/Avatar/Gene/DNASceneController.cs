using System.Collections;

namespace Marrowby;

/// <summary>A scene about looks. It is shown when what runs in the family has come; from it there is only the way back.</summary>
public abstract class DNASceneController : SceneController
{
    /// <summary>What the player is told on the first visit.</summary>
    protected abstract SupplementalTutorialModel.Categories Explanation { get; }

    public void Leave()
    {
        if (Loaded)
        {
            MoveIngame();
            SoundManager.Instance.PlaySound("se_common_return");
        }
    }

    protected override IEnumerator LoadSceneRoutine()
    {
        DNACommon.Instance.Initialize();
        while (!DNACommon.Instance.IsInitialized)
        {
            yield return null;
        }
    }

    protected override void OnSceneLoaded()
    {
        base.OnSceneLoaded();
        if (TutorialManager.Exist)
        {
            TutorialManager.Instance.Insert(Explanation, null, true);
        }
    }

    protected override void OnEscapeKeyPress() => Leave();
}

/// <summary>The catalogue of looks.</summary>
public class DNAReferenceController : DNASceneController
{
    protected override SupplementalTutorialModel.Categories Explanation => SupplementalTutorialModel.Categories.DNAReferenceTap;
}

/// <summary>Where a child gets other looks.</summary>
public class DNAManipulateController : DNASceneController
{
    protected override SupplementalTutorialModel.Categories Explanation => SupplementalTutorialModel.Categories.ChildAppearance;
}
