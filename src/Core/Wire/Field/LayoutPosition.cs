using System.Text.Json.Serialization;
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>Where a facility stands in a layout. A town has hundreds of them, hence the short keys.</summary>
public struct LayoutPosition
{
    [JsonProperty("fId"), JsonPropertyName("fId")]
    public int facilityId;

    [JsonProperty("mstId"), JsonPropertyName("mstId")]
    public int mstFacilityId;

    public int u;
    public int v;

    [JsonProperty("d"), JsonPropertyName("d")]
    public FacilityModelEnums.Direction direction;
}

/// <summary>A facility that is owned but not placed in a layout.</summary>
public struct LayoutStock
{
    [JsonProperty("fId"), JsonPropertyName("fId")]
    public int facilityId;

    [JsonProperty("mstId"), JsonPropertyName("mstId")]
    public int mstFacilityId;
}
