using System.Collections;

namespace Marrowby;

/// <summary>The family tree, from which there is only the way back to the town.</summary>
public class FamilyTreeController : SceneController
{
    protected override IEnumerator LoadSceneRoutine()
    {
        FamilyTree.Instance.Initialize();
        while (!FamilyTree.Instance.IsInitializeEnd())
        {
            yield return null;
        }
    }

    protected override void OnEscapeKeyPress() => Leave();

    public void Leave()
    {
        MoveIngame();
        SoundManager.Instance.PlaySound("se_common_return");
    }
}
