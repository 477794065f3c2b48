/*
 * Tests the SQLite database on the device, which remembers what a player has already seen: births,
 * facilities, recipes, shop articles and events. Load brings the player's state, then
 * LocalStorage.Initialize opens the file and, if it is new, fills it from that state, so the two
 * must be called in this order. The storage classes work on record tables that share the
 * connection of DataService. Other tests damage, lock or fill the file, and the game has to go on
 * each time.
 */
using LocalDataBase;
using Model;
using Newtonsoft.Json.Linq;
using SQLite;

namespace Marrowby.Tests;

public sealed class LocalStorageTests : StateTest
{
    private const int Pen = 4;
    private const int Bench = 5;

    public LocalStorageTests()
    {
        // A game year of 3600 seconds makes an hour of real time one year of age, so the ages
        // given to Avatar below are both hours and years.
        Tables.config = new Data.GameConfig { gameYear = 3600 };
        Tables.facilities = [new() { id = Pen, category = FacilityCategory.Pasture }, new() { id = Bench, category = FacilityCategory.Decoration }];
        Tables.itemRecipes = [Recipe(1, 1), Recipe(2, 2), Recipe(3, 3), Recipe(4, 3)];
        Tables.shops =
        [
            Shop(1, Pen, MstShopEnums.Categories.Animal, 2, 5),
            Shop(2, Bench, MstShopEnums.Categories.Decoration, 2, 1),
            Shop(3, Pen, MstShopEnums.Categories.Farm, 3, 2),
        ];
        // The file outlives a test, so it is cleared before and after, and Initialize meets a new
        // device.
        DataService.ClearDBFile();
        Tables.skillPoints = [new() { skillType = SkillEnums.Type.Cooking, level = 1, requiredPoint = 100 }];
        Player["status"]!["level"] = 2;
        Player["status"]!["expPoint"] = 10;
        // The ages lie on both sides of 4 years, and 150 cooking points are past the 100 that
        // level 1 needs. So a new database marks avatar 2 as born with cooking level 1, and avatar
        // 1 as neither.
        Belongings["avatars"] = new JArray(Avatar(1, 3.9, 0), Avatar(2, 4.1, 150));
        Belongings["facilities"] = new JArray(Facility(1, true), Facility(2, true), Facility(3, false), Facility(4, true));
    }

    public override void Dispose()
    {
        DataService.ClearDBFile();
        base.Dispose();
    }

    [Fact]
    public void ANewDeviceTakesWhatThePlayerHasForSeen()
    {
        Load();
        LocalStorage.Initialize();
        Assert.Equal([(1, false, 0), (2, true, 1)], AvatarRecord.Table.Select(a => (a.avatarId, a.born, a.cookingLevel)));
        Assert.Equal([1, 2], FacilityRecord.Table.Select(f => f.facilityId));
        // The player is at level 2: recipes of that level still count as new, those of lower
        // levels as seen.
        Assert.True(RecipeStorage.IsNewRecipe(MstItemRecipe.FindById(2)!));
        Assert.False(RecipeStorage.IsNewRecipe(MstItemRecipe.FindById(1)!));
        Assert.Single(SchemaVersionRecord.Table);

        // Nothing is touched at the next start.
        FacilityRecord.FindByFacilityId(1)!.Delete();
        DataService.ReLoadDB();
        LocalStorage.Initialize();
        Assert.Equal([2], FacilityRecord.Table.Select(f => f.facilityId));

        // A new town that bears the number of a lost one has neither its music nor its lessons.
        SoundUtil.SavePlayingBGMRank(70);
        Preferences.SetInt(TradeShipTutorialStatus.ShownTutorialKey, 1);
        LocalStorage.Clear();
        Assert.Equal([1, 2], FacilityRecord.Table.Select(f => f.facilityId));
        Assert.Equal((0, 0), (SoundUtil.LoadPlayingBGMRank(), Preferences.GetInt(TradeShipTutorialStatus.ShownTutorialKey)));
    }

    [Fact]
    public void OlderFilesGainWhatTheyLackAndDamagedOnesArePutAside()
    {
        Load();
        // A table of an older shape, lacking columns such as born and having one that is no longer
        // known. Opening it must add the former and bear the latter.
        using (var old = new SQLiteConnection(DataService.FilePath))
        {
            old.Execute("create table AvatarRecord (id integer primary key autoincrement, avatarId integer, gone integer)");
            old.Execute("insert into AvatarRecord (avatarId, gone) values (2, 7)");
        }

        Directory.CreateDirectory(DataService.OldDirectory + "/below");
        LocalStorage.Initialize();
        Assert.False(Directory.Exists(DataService.OldDirectory));
        var kept = AvatarRecord.FindByAvatarId(2)!;
        // The old row keeps its id, and its new column starts as false, not worked out from the
        // avatar's age. The second row is avatar 1, which the old file lacked.
        Assert.Equal((1, false, 2), (kept.id, kept.born, AvatarRecord.Table.Count()));
        kept.born = true;
        kept.Save();
        Assert.True(AvatarRecord.Find(1)!.born);
        // The file is read and overwritten next, so the connection has to be closed first and all
        // its changes be in the file.
        DataService.Instance.CloseConnection();

        // Garbage all over, and a whole beginning with a damaged page.
        var whole = File.ReadAllBytes(DataService.FilePath);
        // From 0 the whole file is noise, so not even the header is readable. From the middle the
        // beginning still looks like a database, and the damage shows only further in.
        foreach (var from in new[] { 0, whole.Length / 2 })
        {
            var damaged = whole.ToArray();
            Random.Shared.NextBytes(damaged.AsSpan(from));
            File.WriteAllBytes(DataService.FilePath, damaged);
            LocalStorage.Initialize();
            Assert.True(AvatarRecord.FindByAvatarId(2)!.born);
            DataService.Instance.CloseConnection();
            // The damaged file is kept byte for byte. The second round replaces the one put aside
            // by the first.
            Assert.Equal(damaged, File.ReadAllBytes(DataService.FilePath + ".damaged"));
        }

        Assert.Empty(Exceptions);
    }

    [Fact]
    public void AFileThatCannotBeWrittenKeepsNobodyFromPlaying()
    {
        Load();
        LocalStorage.Initialize();
        DataService.ClearDBFile();
        using (var other = new SQLiteConnection(DataService.FilePath))
        {
            other.ExecuteScalar<string>("PRAGMA journal_mode = WAL");
            // Takes the write lock at once and holds it until the connection closes, so Initialize
            // can't write to the file. The records must be there all the same.
            other.Execute("BEGIN IMMEDIATE");
            LocalStorage.Initialize();
            Assert.Equal([1, 2], FacilityRecord.Table.Select(static f => f.facilityId));
        }

        // It is tried anew with the next load.
        DataService.ReLoadDB();
        LocalStorage.Initialize();
        // In WAL mode new pages may still be in the file beside the database, so both lengths
        // count. More than 4096 bytes means that tables were written, not just a first page.
        Assert.True(new FileInfo(DataService.FilePath).Length + new FileInfo(DataService.FilePath + "-wal").Length > 4096);

        // Later, a mark is lost and no more.
        using (var other = new SQLiteConnection(DataService.FilePath))
        {
            // While the lock is held, carts 1 and 2 can't be saved, alone or in a transaction, and
            // neither call may throw. Closing the other connection frees the lock, so cart 3 is
            // the only one in the table.
            other.Execute("BEGIN IMMEDIATE");
            ShoppingCartStorage.FindOrCreate(1);
            Transaction.Execute(static () => ShoppingCartStorage.FindOrCreate(2));
        }

        ShoppingCartStorage.FindOrCreate(3);
        Assert.Single(ShoppingCartRecode.Table);
        Assert.Empty(Exceptions);
    }

    [Fact]
    public void TransactionsAreAllOrNothing()
    {
        Load();
        LocalStorage.Initialize();
        var failures = new List<string>();
        Transaction.Execute(
            () =>
            {
                ShoppingCartStorage.FindOrCreate(1);
                // The inner failure undoes the outer work too, so cart 1 is gone. It is reported
                // once, though both transactions have a handler.
                Transaction.Execute(() => throw new InvalidOperationException("inner"), e => failures.Add(e.Message));
            },
            e => failures.Add(e.Message));
        Assert.Equal(["inner"], failures);
        Assert.Empty(ShoppingCartRecode.Table);

        // A game killed in the middle leaves what was before.
        var copy = DataService.FilePath + ".copy";
        Transaction.Execute(() =>
        {
            ShoppingCartStorage.FindOrCreate(1);
            // Copied in the middle of the transaction, the files are what a killed process would
            // leave. The WAL file has to come along, since finished changes may be only there.
            // Opened again, the copy has the two avatars but not cart 1, which wasn't committed
            // yet.
            File.Copy(DataService.FilePath, copy);
            File.Copy(DataService.FilePath + "-wal", copy + "-wal");
        });
        using (var killed = new SQLiteConnection(copy))
        {
            Assert.Equal(0, killed.Table<ShoppingCartRecode>().Count());
            Assert.Equal(2, killed.Table<AvatarRecord>().Count());
        }

        // On a full disk some marks are lost, and the game goes on.
        var connection = ShoppingCartRecode.Table.Connection;
        // Allowing no more pages than there are now makes SQLite report a full database as soon as
        // a row needs a new one.
        connection.ExecuteScalar<int>($"PRAGMA max_page_count = {connection.ExecuteScalar<int>("PRAGMA page_count")}");
        var told = 0;
        FullDisk.Noticed += () => told++;
        void Fill()
        {
            for (var i = 2; i < 2000; i++)
            {
                ShoppingCartStorage.FindOrCreate(i);
            }
        }

        // In one transaction the first failure takes back all of Fill, so only cart 1 from before
        // is left. Without a transaction each row stands for itself: those that fit stay, far
        // fewer than the 1998 tried, and the others are lost.
        Transaction.Execute(Fill);
        Assert.Single(ShoppingCartRecode.Table);
        Fill();
        Host.RunFor(1);
        Assert.True(told > 2);
        Assert.InRange(ShoppingCartRecode.Table.Count(), 2, 1500);
        Assert.NotNull(AvatarRecord.FindByAvatarId(1));
        Assert.Empty(Exceptions);
    }

    [Fact]
    public void ArticlesAreNewForADay()
    {
        Load();
        LocalStorage.Initialize();
        var (animal, bench, pen) = (MstShop.FindByID(1)!, MstShop.FindByID(2)!, MstShop.FindByID(3)!);
        // Article 2 opens at the player's level 2 and starts as new. Article 3 needs level 3, so
        // it can't be new yet.
        Assert.True(ShopStorage.ShouldShowNewIcon(bench) && !ShopStorage.ShouldShowNewIconExists([animal, pen]));

        ShopStorage.HideNewIcon(bench);
        // From 2 to 2 nothing opens; from 2 to 3 article 3 does. Neither may bring back the icon
        // that was hidden for article 2, but Record does, until a day has passed.
        ShopStorage.Refresh(2, 2);
        ShopStorage.Refresh(2, 3);
        Assert.True(ShopStorage.ShouldShowNewIcon(pen) && !ShopStorage.ShouldShowNewIcon(bench));
        ShopStorage.Record(bench);
        Assert.True(ShopStorage.ShouldShowNewIcon(bench));
        Host.Skip(TimeSpan.FromHours(24));
        Assert.False(ShopStorage.ShouldShowNewIconExists([animal, bench, pen]));

        // The rise to level 3 opens recipes 3 and 4. Recipe 3 is then marked as seen, while 2 is
        // still new from the first start.
        RecipeStorage.CreateRecords(2, 3);
        RecipeStorage.UpdateRecord(MstItemRecipe.FindById(3)!);
        Assert.Equal([2, 4], Game.Mst.ItemRecipes.Where(RecipeStorage.IsNewRecipe).Select(r => r.Id));
    }

    [Fact]
    public void EventsShineUntilSomebodyLooks()
    {
        // Roulette 8 has a sale that was reset an hour ago and is due again in two hours. Skipping
        // three hours passes that time, so a check made before no longer counts.
        Operation["roulettes"] = new JArray(
            JObject.FromObject(new { id = 8, rouletteType = 0, startAt = Iso(TimeSpan.FromDays(-1)), sale = new { id = 1, resetAts = new[] { Iso(TimeSpan.FromHours(2)) }, lastResetedAt = Iso(TimeSpan.FromHours(-1)) } }),
            JObject.FromObject(new { id = 9, rouletteType = 1, startAt = Iso(TimeSpan.FromDays(-1)) }));
        var period = new { id = 3, startAt = Iso(TimeSpan.FromDays(-1)), endAt = Iso(TimeSpan.FromDays(1)) };
        Events["luckyBagSale"] = JObject.FromObject(period);
        Load();
        LocalStorage.Initialize();

        Assert.False(RouletteStorage.IsAllCrystalRouletteChecked());
        RouletteStorage.CheckAllCrystalRoulette();
        Assert.True(RouletteStorage.IsAllCrystalRouletteChecked());
        Host.Skip(TimeSpan.FromHours(3));
        Assert.False(RouletteStorage.IsAllCrystalRouletteChecked());
        RouletteStorage.CheckAllCrystalRoulette();
        Assert.True(RouletteStorage.IsAllCrystalRouletteChecked());
        RouletteStorage.ResetCrystalRoulette(8);
        Assert.False(RouletteStorage.IsAllCrystalRouletteChecked());

        // There is no slot machine event, and what doesn't exist counts as checked, so nothing
        // shines for it.
        Assert.True(!LuckyBagStorage.IsLuckyBagChecked() && SlotMachineStorage.IsSlotMachineChecked());
        LuckyBagStorage.CheckLuckyBag();
        Assert.True(LuckyBagStorage.IsLuckyBagChecked());

        var balloon = new BalloonModel { id = 6, createdAt = GameTime.Now };
        Assert.True(BalloonStorage.ShouldShowRefreshing(balloon));
        // Time has to pass so that the record is later than the balloon's creation; a balloon
        // counts as refreshed while no such record exists.
        Host.Skip(TimeSpan.FromMinutes(1));
        BalloonStorage.Record(6);
        Assert.False(BalloonStorage.ShouldShowRefreshing(balloon));

        // The end has a fraction of a second, so a stored time that lost it would look like a
        // change. The first call knows no earlier end, the second finds the same one; both say no.
        var request = Request(1, GameTime.Now.AddMilliseconds(1500));
        Assert.False(BusinessStorage.IsUpdated(request) || BusinessStorage.IsUpdated(request));
        Assert.True(BusinessStorage.IsUpdated(Request(1, GameTime.Now.AddHours(1))));
        // The records follow the train: request 1 is no longer in it and goes, and request 3 has
        // no end, so it gets none.
        BusinessStorage.Update(Train([Record(2, request.EndAt), Record(3, null)]));
        Assert.Equal([2], BusinessRecord.Table.Select(r => r.eventId));

        // These 10 points are lost because nothing saves them. The next object starts from 0, so
        // 15 are stored, not 25.
        ParadeNobleStorage.FindOrCreate(5).IncreaseCheerPoint(10);
        var noble = ParadeNobleStorage.FindOrCreate(5);
        noble.IncreaseCheerPoint(15);
        noble.Save();
        Assert.Equal(15, ParadeNobleRecord.FindByParadeNobleId(5)!.CheerPoint);
        ParadeNobleStorage.DeleteNoble();
        Assert.Null(ParadeNobleRecord.FindByParadeNobleId(5));
    }

    private static Data.MstItemRecipe Recipe(int id, int level) => new() { id = id, requiredLevel = level, ingredients = [] };

    private static Data.MstShop Shop(int id, int facility, MstShopEnums.Categories category, int level, int amount) =>
        new() { id = id, purchasableId = facility, category = category, configs = [new() { requiredLevel = level, allowedAmount = amount }] };

    /// <summary>
    /// Born the given number of hours ago, which is that many game years.
    /// </summary>
    private static JObject Avatar(int id, double age, int cooking) =>
        JObject.FromObject(new { id, birthday = Iso(TimeSpan.FromHours(-age)), skill = new { cookingPoint = cooking } });

    private static JObject Facility(int id, bool activated) => JObject.FromObject(new { id, mstFacilityId = Pen, activated, capacity = 2 });

    private static Data.BusinessRequest Record(int id, GameTime? endAt) => new() { id = id, endAt = endAt };

    private static BusinessRequestModel Request(int id, GameTime? endAt) => new(Record(id, endAt));

    /// <summary>
    /// Goes through Update, so the model is filled from data of the same shape as the server's.
    /// </summary>
    private static BusinessTrainModel Train(List<Data.BusinessRequest> requests)
    {
        var train = new BusinessTrainModel();
        train.Update(new Data.BusinessTrain { requests = requests });
        return train;
    }
}
