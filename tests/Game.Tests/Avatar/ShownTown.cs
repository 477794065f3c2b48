using R3;

namespace Marrowby.Tests;

/// <summary>The people of a town on the screen, none of whom walks on the field.</summary>
public sealed class ShownTown : AvatarManager
{
    public override AvatarCollection Collection { get; } = [];

    public override AvatarCollection Workers => Collection;

    public override AvatarModel? FamilyHead => Collection.FamilyHead;

    protected override AvatarControlManager Controls { get; } = new EmptyField();

    public override Promise<Unit> SwitchLayoutEdit() => throw new NotSupportedException();

    public override Promise<Unit> SwitchUserData(UserModel user) => throw new NotSupportedException();

    private sealed class EmptyField : AvatarControlManager
    {
        public override AvatarControl? FindByID(int? avatarID) => null;

        public override AvatarControl GenerateControl(AvatarModel avatar) => throw new NotSupportedException();

        public override AvatarModel GenerateHandoffButlerModel(AvatarModel? avatar) => throw new NotSupportedException();

        public override AvatarControl? GenerateFamilyHead() => null;

        public override AvatarControl? GenerateGuest(AvatarModel avatar) => null;

        public override void DestroyControl(AvatarControl? control)
        {
        }

        public override void NoticeTileObjectPut(TileObject tileObj)
        {
        }
    }
}
