namespace Marrowby;

/// <summary>Checks of the sea trade that tell the player what is wrong.</summary>
public static class TradeChecks
{
    extension(TradeDecorator)
    {
        /// <summary>True when the ship has arrived while a screen of its voyage was open: the player is sent back from it.</summary>
        public static bool CheckArrived(NavigationUI navigationIU)
        {
            if (Game.User.TradeShip.Voyage is not { IsCompleted: true, IsRewardReceived: false })
            {
                return false;
            }

            TradeConfirm.GenerateOK(TradeDecorator.Text("Arrived.Message")).Then(navigationIU, () => navigationIU.Navigation?.Back(true));
            return true;
        }

        /// <summary>True when the crew is dressed well enough for the city.</summary>
        public static bool CheckDressCode(TradeShipCityModel currentCity)
        {
            var ship = Game.User.TradeShip;
            if (ship.IsMetDressCode(currentCity.MstCity))
            {
                return true;
            }

            TradeConfirm.GenerateAvatarCommentWindow(
                TradeDecorator.Text("CityMenu.NotEnough.DressCode.AvatarComment"),
                TradeDecorator.Text("CityMenu.NotEnough.DressCode", currentCity.MstCity.DressCode, ship.CurrentDressCode),
                TradeConfirm.Tired);
            return false;
        }
    }
}
