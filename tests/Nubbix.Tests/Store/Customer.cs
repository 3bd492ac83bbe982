using System.Globalization;
using Nubbix.Game.Services.Foods;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Tests.Pet;
using Nubbix.UI.Store;

namespace Nubbix.Tests.Store;

/// <summary>Buys through the UI from the practice store, which simulates payments. The age check is off.</summary>
internal sealed class Customer : IDisposable
{
    private readonly PetGame _game;

    public Customer(string folder, DateTimeOffset? start = null, Action<Container>? change = null, bool hasAdverts = false, params (string, string)[] tuning)
    {
        _game = new PetGame(folder, start, change: change, hasAdverts: hasAdverts, tuning: [("showAgeModal", "false"), .. tuning]);
        var files = _game.Resolve<DataFolder>();
        Host.IsExpecting = () => !files.Written.IsCompleted;
        // the debug panel would cover buttons
        Host.Game.Input.Press(Key.Debug);
        _game.TakeGifts();
    }

    public PetGame Game => _game;
    public HeadlessHost Host => _game.Host;
    public IOffersService Offers => _game.Resolve<IOffersService>();
    public int Meals => Enum.GetValues<FoodType>().Sum(food => _game.Foods.GetFoodRecordByType(food).Count);
    public IEnumerable<string> Errors => Host.Log.Where(entry => entry.Level == LogLevel.Error).Select(entry => entry.Text);

    private QueueNavigator Alerts => _game.Resolve<QueueNavigator>(NavigatorId.RootAlerts);

    /// <summary>Requests an offer, presses a button of the store's payment dialog (such as "store/buy") and collects the rewards. Returns whether the offer was bought.</summary>
    public bool Buy(string offer, string answer = "store/buy", params IFeatureArgs[] args)
    {
        var purchase = Task.FromResult(false);
        Host.Do(() => purchase = Offers.TryReceiveOffer(offer, "test", true, args));
        Assert.True(Host.RunUntil(() => purchase.IsCompleted || Alerts.Current is StoreSheet { HasAppeared: true }, mostSeconds: 5));
        if (!purchase.IsCompleted)
            Answer(answer);
        // dismiss the store's message about the declined payment
        if (answer == "store/Decline")
            Answer("store/fine");
        _game.TakeGifts();
        Assert.True(Host.RunUntil(() => purchase.IsCompleted, mostSeconds: 5));
        Host.Run(0.5);
        return purchase.Result;
    }

    /// <summary>Presses a button of the store's payment dialog.</summary>
    public void Answer(string answer)
    {
        var button = Alerts.Current!.Node.Find("Counter")!.Find(answer)!.Get<Button>()!;
        Assert.True(Host.RunUntil(() => button.CanBeClicked, mostSeconds: 2));
        Host.Click(button.Rect.MiddleOnScreen);
        Host.Run(1);
    }

    public static DateTimeOffset At(string time) => DateTimeOffset.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);

    public void Dispose() => _game.Dispose();
}
