using Corvadel.Navigation.Queue;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.UI;
using Nubbix.UI.Store;

/// <summary>Buys an offer of six meals, three soaps and two eggs in a loop until the process is killed.</summary>
internal static class Purchases
{
    internal static void BuyForEver(string home)
    {
        using var host = PetHome.Enter(home, tuning => tuning["showAgeModal"] = false);
        var game = host.Game.Container;
        var (folder, alerts, offers) = (game.Resolve<DataFolder>(), game.Resolve<QueueNavigator>(NavigatorId.RootAlerts), game.Resolve<IOffersService>());
        // let purchases from an earlier run be delivered
        host.Run(1);
        Report("home");

        while (true)
        {
            var purchase = Task.FromResult(false);
            host.Do(() => purchase = offers.TryReceiveOffer("chestLimitedOffer", "test"));
            while (alerts.Current is not StoreSheet { HasAppeared: true })
                host.Step();
            var buy = alerts.Current.Node.Find("Counter")!.Find("store/buy")!.Get<Button>()!;
            host.RunUntil(() => buy.CanBeClicked, frame: 0.1f);
            Console.WriteLine("buying");
            host.Click(buy.Rect.MiddleOnScreen);
            host.Run(0.1);
            folder.Finish();
            Console.WriteLine("paid");
            while (!purchase.IsCompleted)
            {
                Gifts.TryTake(host);
                host.Step();
            }
            Report("taken");
        }

        // queued rewards count as owned
        void Report(string moment)
        {
            var waiting = game.Resolve<ILevelsRewardsService>().RewardConfigsQueue;
            var (foods, soaps) = (game.Resolve<IFoodService>(), game.Resolve<IWashingService>());
            Console.WriteLine($"{moment} {Enum.GetValues<FoodType>().Sum(food => foods.GetFoodRecordByType(food).Count) + Waiting(RewardType.Food)} "
                + $"{Enum.GetValues<SoapType>().Sum(soap => soaps.GetSoapRecordByType(soap).Count) + Waiting(RewardType.Soap)} "
                + $"{game.Resolve<ILootBoxService>().GetLootBoxesCount() + Waiting(RewardType.LootBox)}");

            int Waiting(RewardType type) => waiting.Count(reward => reward.Type == type);
        }
    }
}
