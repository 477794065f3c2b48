using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A hand that strokes every child it comes to, with how long the tapped one still plays below it.</summary>
public class HandDialog : CollectDialogBase
{
    private readonly List<NurseryChild> selectedChildren = [];
    private RemainingTime? remainingTime;

    /// <summary>The hand has left the last child, so that the next touch is another stroke.</summary>
    private bool isTargetOut = true;
    private bool isSentResult;

    /// <summary>The callback gets the number of crystals, and what takes them when the server has agreed.</summary>
    public void Initialize(NurseryChild child, Vector3 handUIOffset, Vector3 remainingUIOffset, Action<int, Action<int, Vector3>> onDiamondUsed)
    {
        Initialize(child.Figure, handUIOffset);
        if (!SceneContext.IsHome || child.Counter is not { } counter)
        {
            return;
        }

        remainingTime = UIManager.Instance.GenerateUI<RemainingTime>("RemainingTime");
        Util.Reparent(Object, remainingTime.Object);
        remainingTime.Object.LocalPosition = remainingUIOffset;
        remainingTime.Initialize(counter);
        remainingTime.OnCrystalUsed = onDiamondUsed;
        remainingTime.Open(false);
    }

    /// <summary>Closes when the server knows what the praise has done.</summary>
    public override void Close(bool animation)
    {
        selectedChildren.RemoveAll(static child => !child.IsAlive());
        var results = selectedChildren.ConvertAll(static child => child.Model.praiseResult);
        results.RemoveAll(static result => result is null);
        if (results.Count == 0)
        {
            Finish(animation);
        }
        else if (!isSentResult)
        {
            isSentResult = true;
            NurseryFacilityStudentModel.SendPraiseResults(IngameController.Instance!.User.Id, results).WithLock().AddTo(this).Done(_ =>
            {
                selectedChildren.ForEach(static child => child.Model.ResetPraiseResult());
                selectedChildren.Clear();
                Finish(animation);
            });
        }
    }

    protected override bool OnSelect(SceneObject selection)
    {
        remainingTime.Alive()?.Object.SetActive(false);
        base.OnSelect(selection);
        if (selection.GetComponent<NurseryChild>() is not { } child)
        {
            isTargetOut = true;
        }
        else if (isTargetOut)
        {
            isTargetOut = false;
            child.Praise();
            if (!selectedChildren.Contains(child))
            {
                selectedChildren.Add(child);
            }
        }

        return true;
    }

    protected override void OnUnSelect() => isTargetOut = true;

    private void Finish(bool animation)
    {
        isSentResult = false;
        remainingTime.Alive()?.CloseDiamondWindow();
        base.Close(animation);
    }
}
