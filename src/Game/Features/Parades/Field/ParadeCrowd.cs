using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The figures of some members on the field. They are busy for as long as they belong to it.</summary>
internal sealed class ParadeCrowd
{
    private readonly List<Place> places = [];

    /// <summary>In the order in which they came.</summary>
    public List<AvatarControl> Controls => [.. places.Select(static place => place.Control.Alive()).OfType<AvatarControl>()];

    /// <summary>Lets those go who are no longer among the members, and brings the new ones as soon as it is known how they look.</summary>
    public void Follow(List<ParadeMemberModel> members, Func<ParadeMemberModel, AvatarModel, AvatarControl?> bring, Action<ParadeMemberModel, AvatarControl> send)
    {
        Release(place => !members.Exists(member => member.Id == place.Member.Id), send);
        foreach (var member in members.FindAll(member => !places.Exists(place => place.Member.Id == member.Id)))
        {
            var place = new Place(member);
            places.Add(place);
            member.Avatar.AddTo(FarmRoot.Instance).Done(found =>
            {
                // A member who comes later stands further on, and may have left again meanwhile.
                if (places.Remove(place))
                {
                    var avatar = found ?? AvatarManager.Avatars.GenerateHandoffButlerModel(null);
                    place.Control = bring(member, avatar);
                    places.Add(place);
                    place.Control?.ModelData.Assign(AvatarModel.AssignType.Work, false);
                    UpdateHud();
                }
            });
        }
    }

    public void Dismiss(Action<ParadeMemberModel, AvatarControl> send) => Release(static _ => true, send);

    private static void UpdateHud() => IngameController.IngamePanel?.Normal.Status.UpdateAvatarLabel();

    private void Release(Predicate<Place> isLeaving, Action<ParadeMemberModel, AvatarControl> send)
    {
        foreach (var place in places.FindAll(isLeaving))
        {
            places.Remove(place);
            if (place.Control.Alive() is { } control)
            {
                control.ResetAnimator();
                control.Unassign();
                control.ModelData.Unassign();
                send(place.Member, control);
                UpdateHud();
            }
        }
    }

    private sealed class Place(ParadeMemberModel member)
    {
        public ParadeMemberModel Member => member;

        public AvatarControl? Control { get; set; }
    }
}
