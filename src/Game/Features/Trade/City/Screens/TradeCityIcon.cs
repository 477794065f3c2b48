using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The flag of a city.</summary>
public class TradeCityIcon : Component
{
    public SpriteIcon Icon => Object.NeedComponent<SpriteIcon>();

    public MstCity MstCity
    {
        set => Icon.Load(value.CityIconPath);
    }
}

/// <summary>The flag of a city with its name.</summary>
public class TradeCityPlate : Component
{
    [Authored]
    private TradeCityIcon flag = null!;

    [Authored]
    private Label cityNameLabel = null!;

    public void Show(MstCity city) => (flag.MstCity, cityNameLabel.Text) = (city, city.Name);
}
