/*
 * StartCounterAnimation reads the first number from the label, and OnUpdate then adds one step a
 * frame until the target is reached or passed. The steps depend on the number of frames, not on
 * time. A target set through DesiredValue during a count is followed from the next frame on; after
 * the count it waits for a new start or for EndCounter.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Counts the number in a label up or down to another one: fast at first, one by one at the end.</summary>
public class LabelCounterAnimation : Component
{
    [Authored("Shows the number; the label on the same object if none is given.", Optional = true)]
    private Label? label;

    [Authored("How the number is written: \"0\", or \"#,0\" with its thousands apart.")]
    private string format = "0";

    private bool updateOnFlag;
    private int desiredValue;
    private int labelTextValue;

    public int TextValue
    {
        get => labelTextValue;
        set
        {
            labelTextValue = value;
            label!.Text = value.ToString(format, CultureInfo.InvariantCulture);
        }
    }

    public int DesiredValue
    {
        get => desiredValue;
        set => desiredValue = value;
    }

    /// <summary>Begins at the number that the label shows; with a text that isn't one, it jumps to the end.</summary>
    public void StartCounterAnimation(int desiredValue)
    {
        if (!LinkLabel())
        {
            return;
        }

        this.desiredValue = desiredValue;
        // Thousands must be allowed, because a label written with "#,0" shows 1234 as "1,234".
        var isNumber = int.TryParse(label!.Text, NumberStyles.Integer | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var shown);
        TextValue = isNumber ? shown : desiredValue;
        updateOnFlag = true;
    }

    public void EndCounter()
    {
        updateOnFlag = false;
        if (LinkLabel())
        {
            TextValue = desiredValue;
        }
    }

    protected override void OnCreated() => LinkLabel();

    protected override void OnUpdate()
    {
        if (!updateOnFlag)
        {
            return;
        }

        var step = CalculateValue();
        var value = labelTextValue + step;
        // The sign of the step tells on which side the target must still lie. When it is reached
        // or passed, the count stops and the target itself is shown.
        updateOnFlag = step < 1 ? desiredValue < value : value < desiredValue;
        TextValue = updateOnFlag ? value : desiredValue;
    }

    private bool LinkLabel()
    {
        label = label.Alive() ?? Object.GetComponent<Label>();
        if (label is not null)
        {
            return true;
        }

        Debug.LogWarning("LabelCounterAnimation not Found UILabel!");
        Destroy();
        return false;
    }

    private int CalculateValue()
    {
        var missing = desiredValue - labelTextValue;
        // A tenth of what is missing: 100 gives 10, then 90 gives 9; below 20 it is 1. With
        // nothing missing it gives -1, which OnUpdate takes as passing the target, and so ends
        // there.
        return Math.Abs(missing) >= 10 ? missing / 10 : missing > 0 ? 1 : -1;
    }
}
