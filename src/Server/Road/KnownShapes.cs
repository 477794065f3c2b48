using System.Text.Json.Serialization;
using Data;

namespace Marrowby.Server;

/// <summary>
/// How the records of the save file, of the content and of the most frequent answers are read and written, worked out by the
/// build. What is missing here is looked up while the server runs, which costs the player time at the start.
/// </summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true)]
[JsonSerializable(typeof(User))]
[JsonSerializable(typeof(Popularity), TypeInfoPropertyName = "OwnPopularity")]
[JsonSerializable(typeof(Books))]
[JsonSerializable(typeof(Goods))]
[JsonSerializable(typeof(Wardrobe))]
[JsonSerializable(typeof(Tutor))]
[JsonSerializable(typeof(Stall))]
[JsonSerializable(typeof(Avatar))]
[JsonSerializable(typeof(Facility))]
[JsonSerializable(typeof(RemovedObstacle))]
[JsonSerializable(typeof(TappedLand))]
[JsonSerializable(typeof(Weed))]
[JsonSerializable(typeof(Order))]
[JsonSerializable(typeof(PrincessOrder))]
[JsonSerializable(typeof(SchoolStudent))]
[JsonSerializable(typeof(NurseryStudent))]
[JsonSerializable(typeof(NurseryReport))]
[JsonSerializable(typeof(UniversityEntry))]
[JsonSerializable(typeof(UniversityGift))]
[JsonSerializable(typeof(Tie))]
[JsonSerializable(typeof(Praise))]
[JsonSerializable(typeof(Cart))]
[JsonSerializable(typeof(Layout))]
[JsonSerializable(typeof(Ship))]
[JsonSerializable(typeof(TownPlans))]
[JsonSerializable(typeof(GameContent.GroundPlan))]
[JsonSerializable(typeof(GameContent.OrderPool))]
[JsonSerializable(typeof(GameContent.Announcements))]
[JsonSerializable(typeof(PanelMissionPlan))]
[JsonSerializable(typeof(SeaPlan))]
[JsonSerializable(typeof(DrawPlan))]
[JsonSerializable(typeof(Env))]
[JsonSerializable(typeof(PollingResult))]
[JsonSerializable(typeof(TradeShip))]
[JsonSerializable(typeof(Ag))]
[JsonSerializable(typeof(OprGarapon))]
[JsonSerializable(typeof(StoredFacility))]
[JsonSerializable(typeof(ItemAmount))]
internal sealed partial class KnownShapes : JsonSerializerContext;
