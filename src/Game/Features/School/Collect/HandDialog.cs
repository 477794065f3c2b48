using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A hand that strokes every child it comes to, with how long the tapped one still plays below it.</summary>
public class HandDialog : CollectDialogBase
{
    /// <summary>Stays, not figures: a child whose time runs out under the hand goes home, and keeps what praise has brought.</summary>
    private readonly List<NurseryFacilityStudentModel> praisedStudents = [];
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
        var results = praisedStudents.ConvertAll(static student => student.praiseResult);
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
                praisedStudents.ForEach(static student => student.ResetPraiseResult());
                praisedStudents.Clear();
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
            if (!praisedStudents.Contains(child.Model))
            {
                praisedStudents.Add(child.Model);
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
