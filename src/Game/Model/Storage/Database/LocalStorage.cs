using LocalDataBase;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// What this device remembers of what the player has seen. Only marks are kept here: where they are lost, some things show
/// as new once more.
/// </summary>
public static class LocalStorage
{
    /// <summary>The user code of the player whose marks the file holds.</summary>
    private const string ownerKey = "Vantello/marrowbyfolk/LocalStorageOwner";

    /// <summary>
    /// Brings all tables up to date, at every load of the town. A new file, or one that was not filled to the end, first gets
    /// what can be told from the player's state. No table may be used before.
    /// </summary>
    public static void Initialize()
    {
        ForgetOtherTown();
        Transaction.Execute(Migrate, static e =>
        {
            Log.Warning(e.Message);
            DataService.ReLoadDB();
            Transaction.Execute(Migrate, static again =>
            {
                DataService.DoWithout(again);
                Migrate();
            });
        });
        if (!SchemaVersionRecord.Exist(static _ => true))
        {
            Restore();
        }

        if (SchemaVersionStorage.Check())
        {
            SchemaVersionStorage.Update();
        }
    }

    /// <summary>Takes what the player has for seen.</summary>
    public static void Restore()
    {
        var user = Game.User;
        AvatarStorage.Restore(user.Avatars);
        ProposalStorage.Restore(user.Proposals);
        FacilityStorage.Restore(user.Facilities);
        ShopStorage.Restore(user);
        RecipeStorage.Restore(user.Level);
        if (OprRoulette.ExistActiveCrystalRoulettes)
        {
            RouletteStorage.Restore();
        }

        if (EvtSlotMachine.IsActive)
        {
            SlotMachineStorage.Restore();
        }

        if (Game.Evt.IsLuckyBagShopOpen)
        {
            LuckyBagStorage.Restore();
        }
    }

    /// <summary>
    /// A new game begins: forgets everything. A town that takes the place of a lost one bears its numbers, so what is kept under these goes, too.
    /// </summary>
    public static void Clear()
    {
        Forget();
        Preferences.Delete(TradeShipTutorialStatus.ShownTutorialKey);
        Initialize();
    }

    /// <summary>The device may have taken over another town, which must not be judged by what was seen in the former one.</summary>
    private static void ForgetOtherTown()
    {
        var owner = Preferences.GetString(ownerKey);
        if (Game.User.UserCode is not { Length: > 0 } code || owner == code)
        {
            return;
        }

        if (owner.Length > 0)
        {
            Forget();
        }

        Preferences.SetString(ownerKey, code);
        Preferences.Save();
    }

    private static void Forget()
    {
        DataService.ClearDBFile();
        SoundUtil.SavePlayingBGMRank(0);
    }

    private static void Migrate()
    {
        SchemaVersionStorage.Migrate();
        AvatarStorage.Migrate();
        BalloonStorage.Migrate();
        BusinessStorage.Migrate();
        FacilityStorage.Migrate();
        LuckyBagStorage.Migrate();
        ParadeDeliveryStorage.Migrate();
        ParadeNobleStorage.Migrate();
        ProposalStorage.Migrate();
        RecipeStorage.Migrate();
        RouletteStorage.Migrate();
        ShopStorage.Migrate();
        SlotMachineStorage.Migrate();
        TradeVoyageStorage.Migrate();
        ShoppingCartStorage.Migrate();
    }
}
