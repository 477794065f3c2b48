namespace Marrowby;

/// <summary>An avatar who could take a request on.</summary>
public class BusinessAssignableAvatar(AvatarModel avatar, bool isAssigned = true, bool isSelected = true, bool isManneri = false)
{
    /// <summary>From these fits on the avatar looks keen, or at least willing.</summary>
    public const int ReasonableBest = 100, ReasonableBetter = 50;

    public AvatarModel Avatar => avatar;

    /// <summary>The avatar is on the request already.</summary>
    public bool IsAssigned => isAssigned;

    public bool IsSelected { get; set; } = isSelected;

    /// <summary>The avatar is bored of trains, and refuses.</summary>
    public bool IsManneri => isManneri;

    public bool IsOb => avatar.retired;

    public int SuitabilityFor(IBusinessRequestModel request) => request.GetAvatarReasonable(avatar);

    public AnimationRequest AnimationFor(IBusinessRequestModel request) => isManneri ? AnimationRequest.Avatar.Tired("") : SuitabilityFor(request) switch
    {
        >= ReasonableBest => AnimationRequest.Avatar.Skillful(""),
        >= ReasonableBetter => AnimationRequest.Idle(),
        _ => AnimationRequest.Avatar.Unskillful(""),
    };
}

/// <summary>Candidates in the order in which they are shown, of whom one is selected: at first the first.</summary>
public class BusinessAssignableAvatars : System.Collections.ObjectModel.ReadOnlyCollection<BusinessAssignableAvatar>
{
    public BusinessAssignableAvatars(IEnumerable<BusinessAssignableAvatar> entries)
        : base([.. entries.Where(static entry => entry.Avatar.id is not null)]) => UpdateSelectedByIndex(0);

    public int SelectedIndex { get; private set; }

    /// <summary>Null without candidates.</summary>
    public BusinessAssignableAvatar? SelectedEntry => Count == 0 ? null : this[SelectedIndex];

    public void UpdateSelectedByIndex(int index)
    {
        SelectedIndex = index;
        for (var i = 0; i < Count; i++)
        {
            this[i].IsSelected = i == index;
        }
    }

    public void UpdateSelectedByAvatarId(int avatarId) => UpdateSelectedByIndex(IndexOf(this.First(entry => entry.Avatar.id == avatarId)));
}
