using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A new route: the isle to which it leads rises from the sea, with what is said of it.</summary>
public class CutinActivateOceanRoute : CutinWindowBase
{
    [Authored]
    private Label cityNameLabel = null!;

    [Authored]
    private Label cityDescription = null!;

    [Authored]
    private SpriteIcon cityIcon = null!;

    public void Initialize(MstOceanRoute newOceanRoute)
    {
        ReceiveSettings(CutinType.LevelUp);
        cityNameLabel.Text = newOceanRoute.ToMstCity.Name;
        cityDescription.Text = newOceanRoute.ToMstCity.OceanRouteOpenDescription;
        cityIcon.Load(newOceanRoute.ToMstCity.MapCityIconPath);
    }
}
