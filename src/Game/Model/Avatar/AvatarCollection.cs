namespace Marrowby;

/// <summary>
/// The people of a family, in order. Several collections share the same people. An avatar without id, which the server
/// hasn't stored yet, is only itself.
/// </summary>
public partial class AvatarCollection : List<AvatarModel>
{
    public AvatarCollection()
    {
    }

    public AvatarCollection(IEnumerable<AvatarModel> models)
        : base(models)
    {
    }

    public AvatarModel? FamilyHead => Find(static avatar => avatar.IsHead);

    public void Initialize(AvatarModel[] models)
    {
        Clear();
        AddRange(models);
    }

    /// <summary>Puts the avatar at the end, and nowhere else. Null is ignored.</summary>
    public new void Add(AvatarModel? model)
    {
        if (model is not null)
        {
            Remove(model);
            base.Add(model);
        }
    }

    /// <summary>Removes all that have the avatar's id. Null is ignored.</summary>
    public new void Remove(AvatarModel? model)
    {
        if (model is null)
        {
            return;
        }

        if (model.IsNew)
        {
            base.Remove(model);
        }
        else
        {
            RemoveAll(avatar => avatar.id == model.id);
        }
    }

    public bool ExistsAvatar(AvatarModel avatar) => !avatar.IsNew && Exists(other => other.id == avatar.id);

    public new AvatarCollection FindAll(Predicate<AvatarModel> match) => new(base.FindAll(match));

    public AvatarModel? FindByID(int avatarID) => Find(avatar => avatar.id == avatarID);

    public AvatarModel? FindSpouse(AvatarModel model) => FindByID(model.spouseId);

    /// <summary>Adopted and gifted children have no parents to show, unless the relation is forced.</summary>
    public AvatarModel? FindFather(AvatarModel model, bool forceRelation = false) =>
        forceRelation || !model.IsFamilyRelationExcept ? FindByID(model.fatherId) : null;

    /// <inheritdoc cref="FindFather"/>
    public AvatarModel? FindMother(AvatarModel model, bool forceRelation = false) =>
        forceRelation || !model.IsFamilyRelationExcept ? FindByID(model.motherId) : null;

    /// <summary>Adopted and gifted children only count when the relation is forced. An avatar without id has none.</summary>
    public AvatarCollection CollectChildren(AvatarModel model, bool containUnborn = false, bool forceRelation = false) =>
        FindAll(child => (child.fatherId == model.id || child.motherId == model.id)
            && !model.IsNew && !child.IsNew
            && (containUnborn || child.IsBorn)
            && (forceRelation || !child.IsFamilyRelationExcept));

    /// <summary>
    /// Those with whom the avatar shares a parent. Adopted and gifted children neither have nor are siblings, unless the
    /// relation is forced.
    /// </summary>
    public AvatarCollection CollectSiblings(AvatarModel model, bool containUnborn = false, bool forceRelation = false) =>
        FindAll(other => ((other.fatherId == model.fatherId && model.fatherId is not null)
                || (other.motherId == model.motherId && model.motherId is not null))
            && !other.IsNew && other.id != model.id
            && (containUnborn || other.IsBorn)
            && (forceRelation || !(model.IsFamilyRelationExcept || other.IsFamilyRelationExcept)));

    private AvatarModel? FindByID(int? avatarID) => avatarID is { } id ? FindByID(id) : null;
}
