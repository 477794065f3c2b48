/*
 * Charts how well one avatar suits the receptions of five nobles, one row for each noble, beside
 * the avatar's abilities and skills. Initialize takes the receptions for the user's rank and gives
 * each row those of its noble; SetAvatar then grades the avatar against them and may be called
 * again for another avatar. Initialize has to come first, since a row without receptions shows
 * only dashes. The authored lists are tied to types by position, so their order matters.
 */
using Marrowby.Engine;
using Model;
using static Data.ParadeReception;

namespace Marrowby;

/// <summary>How well an avatar would do at every reception of every noble, with abilities and skills.</summary>
public class ParadeAssignConditionView : Component
{
    [Authored("In the order in which the nobles come.")]
    private List<ParadeAssignConditionItem> rows = [];

    [Authored("In the order of their types.")]
    private List<AvatarAbilityLabel> abilityLabels = [];

    [Authored("In the order of their types.")]
    private List<AvatarSkillIcon> skillIcons = [];

    /// <summary>Those who can get angry. A parade has one of the two princes.</summary>
    public static ParadeNobleType[] Nobles(bool isPrince2) =>
        [ParadeNobleType.Minister, ParadeNobleType.Princess, isPrince2 ? ParadeNobleType.Prince2 : ParadeNobleType.Prince, ParadeNobleType.Queen, ParadeNobleType.King];

    public void Initialize(MstRank userMstRank, bool isPrince2)
    {
        var receptions = EvtParade.Current.ReceptionsOf(userMstRank);
        // Zip pairs by position and stops at the shorter list: the first row gets the Minister,
        // and a sixth row would stay without a noble.
        foreach (var (row, noble) in rows.Zip(Nobles(isPrince2)))
        {
            row.Initialize(noble, receptions.FindAll(reception => reception.nobleType == noble));
        }

        foreach (var (place, label) in abilityLabels.Index())
        {
            // The position itself is cast to the type, so the label at place 2 shows the ability
            // whose number is 2.
            label.Initialize((AvatarAbilityLabel.AbilityType)place);
        }

        foreach (var (place, icon) in skillIcons.Index())
        {
            // Skill types are counted on from BeginType, so the third icon gets BeginType + 2.
            icon.Initialize(Skill.Type.BeginType + place);
        }
    }

    public void SetAvatar(AvatarModel avatar)
    {
        rows.ForEach(row => row.SetAvatar(avatar));
        abilityLabels.ForEach(label => label.SetAvatar(avatar));
        skillIcons.ForEach(icon => icon.SetAvatar(avatar));
    }

    /// <summary>Marks one reception of a noble, or the noble's whole row when the type is null.</summary>
    public void SetCurrentNobleReception(ParadeNobleType nobleType, EvtParadeReception.ReceptionType? receptionType) =>
        rows.Find(row => row.NobleType == nobleType)?.Mark(receptionType);
}

/// <summary>The row of one noble.</summary>
public class ParadeAssignConditionItem : Component
{
    [Authored("The marks, in the order of the types of receptions.")]
    private List<Label> reasonableLabels = [];

    [Authored("Behind each: it is the one that counts now.")]
    private List<SceneObject> receptionTypes = [];

    [Authored("Marks the row of the noble who counts now.")]
    private SceneObject currentNobleType = null!;

    [Authored]
    private ParadeFaceIcon faceIcon = null!;

    [Authored("Of the marks, so that the best catch the eye.")]
    private Color bestColor, goodColor, weakColor;

    /// <summary>
    /// Only the receptions of this row's noble, as filtered by the view; empty until Initialize.
    /// </summary>
    private List<EvtParadeReception> receptions = [];

    public ParadeNobleType NobleType { get; private set; }

    public void Initialize(ParadeNobleType nobleType, List<EvtParadeReception> receptions)
    {
        (NobleType, this.receptions) = (nobleType, receptions);
        faceIcon.Initialize(nobleType);
    }

    public void SetAvatar(AvatarModel avatar)
    {
        foreach (var (place, label) in reasonableLabels.Index())
        {
            // A label stands for the reception type whose number equals its place. If the noble
            // has no such reception, the grade is null, which gives "-" in the weak colour.
            var grade = receptions.Find(reception => (int)reception.receptionType == place)?.GetAptitudeGrade(avatar);
            label.Text = grade is { } known ? EvtParadeReceptionDecorator.AptitudeMark(known) : "-";
            label.Color = grade switch
            {
                AptitudeGrade.Best => bestColor,
                AptitudeGrade.Better => goodColor,
                _ => weakColor,
            };
        }
    }

    /// <summary>
    /// The type's number is the index, so receptionTypes needs an entry for each type that is
    /// passed. It only switches marks on and leaves those already lit as they are.
    /// </summary>
    public void Mark(EvtParadeReception.ReceptionType? receptionType) => (receptionType is { } type ? receptionTypes[(int)type] : currentNobleType).SetActive(true);
}
