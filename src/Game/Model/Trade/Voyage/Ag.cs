namespace Model;

/// <summary>The weather at sea.</summary>
public class Ag(Data.Ag data)
{
    public List<AgTyphoon> Typhoons { get; } = data.typhoons.ToModels(typhoon => new AgTyphoon(typhoon));
}
