using System.Numerics;
using Marrowby;
using Model;

namespace Tutorial.Data;

/// <summary>One step: what is said, where it points, and what the player may touch.</summary>
public sealed class Step
{
    /// <summary>For the log.</summary>
    public string topic = "";

    /// <summary>The next one follows at once. Otherwise it waits until the town starts anew.</summary>
    public bool nextOnComplete;

    public bool showPopup;
    public Popup popup = new();
    public Target target = new();
    public bool showFieldButler;
    public FieldButler fieldButler = new();

    /// <summary>Only the target can be tapped; otherwise nothing on the field can.</summary>
    public bool unlockTarget;

    /// <summary>A hand points at the target.</summary>
    public bool showIndicator;

    public Indicator.LabelType labelType;

    /// <summary>The camera goes there even when it has been led before.</summary>
    public bool cameraFocusForce;

    /// <summary>From the target to the point that the camera follows.</summary>
    public Vector2 cameraOffset;

    public bool cameraFixZoom;
    public float cameraFixZoomSize;

    /// <summary>The word by which features know the step.</summary>
    public string eventTag = "";

    /// <summary>Reads the cells of a row from the given one on.</summary>
    public static Step ParseTutorialStep(SpreadsheetWorkbook book, int sheet, int row, int cell)
    {
        return new Step
        {
            topic = Text(),
            nextOnComplete = Bool(),
            showPopup = Bool(),
            popup = { type = ParsePopupType(Text()), animationType = ParsePopupAnimationType(Text()), description = Text(), asset = Text() },
            target = { type = ParseTargetType(Text()), facility = ParseFacilityCategory(Text()), facilityIndex = Int(), uv = new GridUV(Int(), Int()) },
            showFieldButler = Bool(),
            fieldButler = { message = Text(), position = ParseButlerPosition(Text()), offset = new Vector2(Int(), Int()) },
            unlockTarget = Bool(),
            showIndicator = Bool(),
            labelType = ParseIndicatorLabelType(Text()),
            cameraFocusForce = Bool(),
            cameraOffset = new Vector2(Int(), Int()),
            cameraFixZoom = Bool(),
            cameraFixZoomSize = book.GetFloat(sheet, row, cell++),
            eventTag = Text(),
        };

        string Text() => book.GetString(sheet, row, cell++);
        bool Bool() => book.GetBool(sheet, row, cell++);
        int Int() => book.GetInteger(sheet, row, cell++);
    }

    public static Popup.Type ParsePopupType(string text) => Cells.ParseEnum<Popup.Type>(text);

    public static Popup.AnimationType ParsePopupAnimationType(string text) => Cells.ParseEnum<Popup.AnimationType>(text);

    public static Target.Type ParseTargetType(string text) => Cells.ParseEnum<Target.Type>(text);

    public static FacilityCategory ParseFacilityCategory(string text) => Cells.ParseEnum<FacilityCategory>(text);

    public static FieldButler.ButlerPostion ParseButlerPosition(string text) => Cells.ParseEnum<FieldButler.ButlerPostion>(text);

    public static Indicator.LabelType ParseIndicatorLabelType(string text) => Cells.ParseEnum<Indicator.LabelType>(text);
}
