using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Store;
using Nubbix.UI.Offers;

namespace Nubbix.Tests.Offers;

/// <summary>When offers come that nobody has pressed for.</summary>
public sealed class OfferMomentsTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void None_comes_in_the_first_visit_and_later_only_to_who_wants_adverts_and_has_time(bool hasAdverts)
    {
        using (var first = new PetGame(_folder.Path, hasAdverts: hasAdverts))
            Assert.False(SeesOffer(first, new Player(first), minutes: 15));

        using var second = new PetGame(_folder.Path, hasAdverts: hasAdverts);
        var player = new Player(second);
        // on his way to care for the pet he isn't stopped
        player.GoTo("Satiety");
        Assert.False(IsOffered(second, 60));
        player.ComeHome();
        Assert.Equal(hasAdverts, IsOffered(second, 60));
        if (!hasAdverts)
            return;
        second.Host.Run(1);
        second.Host.Game.Input.Press(Key.Back);
        second.Host.Run(1);
        Assert.False(SeesOffer(second, player, minutes: 5));
    }

    private sealed class Listener : IOfferPresenter, IInterShownListener, IContextChangeListener
    {
        public List<string> Heard { get; } = [];

        public void Initialize() => Heard.Add("start");
        public void HandelInterShown(int showsCount) => Heard.Add($"advert {showsCount}");
        public void HandleContextChange(int changesCount) => Heard.Add($"change {changesCount}");
    }

    [Fact]
    public void The_old_service_tells_a_presenter_only_what_its_roles_ask_for()
    {
        var (listener, log) = (new Listener(), new Log());
        var signals = new SignalBus(log, new Lifetime());
        new OldInAppMonetizationService(signals, [listener]).Bootstrap();
        signals.Fire(new InterShownSignal(2));
        signals.Fire<GameFlowTutorialCompleted>();
        signals.Fire(new GameContextChange(7));
        Assert.Equal(["start", "advert 2", "change 7"], listener.Heard);
    }

    [Fact]
    public void Who_has_just_bought_something_is_left_alone()
    {
        new PetGame(_folder.Path).Dispose();
        using var customer = new Customer(_folder.Path, hasAdverts: true);
        Assert.True(customer.Buy("AdsOffer"));
        Assert.False(IsOffered(customer.Game, 60));
    }

    /// <summary>Goes round through the care for the pet.</summary>
    private static bool SeesOffer(PetGame game, Player player, int minutes)
    {
        for (var minute = 0; minute < minutes; minute++)
        {
            player.GoTo(minute % 2 == 0 ? "Satiety" : "Energy");
            if (IsOffered(game, 25))
                return true;
            player.ComeHome();
            if (IsOffered(game, 30))
                return true;
        }
        return false;
    }

    private static bool IsOffered(PetGame game, double seconds) =>
        game.Host.RunUntil(() => game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current is OfferScreen, seconds, frame: 0.1f);
}
