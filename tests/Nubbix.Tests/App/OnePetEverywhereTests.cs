using System.Text.Json.Nodes;
using Corvadel.InApp;
using Nubbix.App;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Backend;
using Nubbix.Services.InApp;
using Nubbix.Services.Network;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Saving;

namespace Nubbix.Tests.App;

/// <summary>Two data folders stand for two computers of one player.</summary>
public sealed class OnePetEverywhereTests : IDisposable
{
    private readonly TemporaryFolder _here = new(), _there = new(), _accounts = new();
    private readonly SaveServer _server = new();

    public void Dispose()
    {
        _server.Dispose();
        _here.Dispose();
        _there.Dispose();
        _accounts.Dispose();
    }

    [Fact]
    public void The_second_computer_takes_over_the_pet_of_the_first_and_is_asked_once()
    {
        (int, int, string) pet;
        using (var first = Start(_here))
        {
            first.ReachLevel(3);
            Eat(first, 7);
            first.Host.Do(() => first.Resolve<ICustomizationService>().ForceUnlock(Hat(first), isNewItem: false));
            Assert.True(first.Resolve<ICustomizationService>().TrySelectItem(Hat(first)));
            SignIn(first);
            pet = Describe(first);
        }
        using (var second = Start(_there))
        {
            Assert.NotEqual(pet, Describe(second));
            SignIn(second, keepsLocal: false);
            Assert.Equal(pet, Describe(second));
            second.Host.Run(5, frame: 0.05f);
            Assert.Null(Question(second));
            Assert.False(second.Resolve<AuthService>().IsWanted);
        }
        using var next = Start(_there);
        next.Host.Run(5, frame: 0.05f);
        Assert.Null(Question(next));
        Assert.Equal(pet, Describe(next));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_played_on_both_is_asked_once_at_home_and_his_answer_holds(bool keepsLocal)
    {
        Play(_here, 1, game => SignIn(game));
        Play(_there, 2, game => SignIn(game, keepsLocal: true));

        using (var game = Start(_here))
        {
            Assert.True(game.Host.RunUntil(() => Question(game) is not null));
            // nobody writes over the other one while he thinks
            var other = _server.Saves.Values.ToArray();
            game.Host.Game.SetFocus(false);
            game.Host.Run(1);
            game.Host.Game.SetFocus(true);
            game.Host.Run(1);
            Assert.Equal(other, _server.Saves.Values);
            Answer(game, keepsLocal);
            Assert.Equal(keepsLocal ? 49 : 48, Cakes(game));
        }
        Play(_here, 0, game =>
        {
            game.Host.Run(5, frame: 0.05f);
            Assert.Null(Question(game));
            Assert.Equal(keepsLocal ? 49 : 48, Cakes(game));
        });
    }

    [Fact]
    public void Who_comes_back_to_an_open_game_after_playing_elsewhere_is_asked_too()
    {
        using var here = Start(_here);
        SignIn(here);
        here.Host.Game.SetFocus(false);
        here.Host.Run(1);
        Play(_there, 0, game =>
        {
            SignIn(game, keepsLocal: false);
            Eat(game, 3);
        });
        here.Host.Skip(TimeSpan.FromHours(1));
        here.Host.Game.SetFocus(true);
        Assert.True(here.Host.RunUntil(() => Question(here) is not null));
        Answer(here, keepsLocal: false);
        Assert.Equal(47, Cakes(here));
    }

    [Theory]
    [InlineData("late")]
    [InlineData("silent")]
    [InlineData("unknown token")]
    [InlineData("newer")]
    [InlineData("half")]
    [InlineData("half a package")]
    [InlineData("no save")]
    public void Whatever_the_server_does_the_pet_lives_on_and_the_other_one_too(string trouble)
    {
        Play(_here, 1, game => SignIn(game));
        Play(_there, 2, game => SignIn(game, keepsLocal: true));
        var account = _server.Saves.Keys.Single(key => !key.StartsWith("player"));
        var save = JsonNode.Parse(_server.Saves[account])!;
        switch (trouble)
        {
            case "unknown token":
                _server.ForgetPlayers();
                break;
            case "newer":
                save["AppVersion"] = "99.0";
                _server.Saves[account] = save.ToJsonString();
                break;
            case "half":
                _server.Saves[account] = _server.Saves[account][..^100];
                break;
            case "half a package":
                save["FOOD_SERVICE/FOOD_RECORDS"] = $"{save["FOOD_SERVICE/FOOD_RECORDS"]}"[..30];
                _server.Saves[account] = save.ToJsonString();
                break;
            case "no save":
                _server.Saves[account] = "<html>Sorry!</html>";
                break;
        }
        var other = _server.Saves[account];

        using (var game = Start(_here, late: trouble switch { "late" => 12, "silent" => double.PositiveInfinity, _ => 0 }))
        {
            game.Host.Run(15, frame: 0.05f);
            Assert.Null(Question(game));
            Assert.Equal(49, Cakes(game));
            Assert.Equal(trouble == "unknown token", game.Resolve<AuthService>().IsWanted);
            Eat(game, 1);
        }
        Assert.Equal(other, _server.Saves[account]);
        using var offline = new PetGame(_here.Path);
        Assert.Equal(48, Cakes(offline));
    }

    [Fact]
    public void Another_account_has_another_pet()
    {
        Play(_here, 1, game => SignIn(game));
        var (account, save) = _server.Saves.Single(one => !one.Key.StartsWith("player"));

        Play(_here, 5, game => Assert.True(game.Resolve<AuthService>().IsWanted), account: "another");
        Assert.Equal(save, _server.Saves[account]);
        Play(_here, 0, game => SignIn(game), account: "another");
        Assert.Equal(save, _server.Saves[account]);
        Assert.Equal(2, _server.Saves.Keys.Count(key => !key.StartsWith("player")));
    }

    [Fact]
    public void Who_has_bought_something_is_invited_until_he_signs_in()
    {
        using (var game = Start(_here))
        {
            Buy(game, isRestore: true);
            Assert.Null(Invitation(game));
            Buy(game, isRestore: false);
            Assert.NotNull(Invitation(game));
            game.Host.Click(Invitation(game)!.Node.GetInChildren<Button>().Single(button => button.Node.Name == "Close").Rect.MiddleOnScreen);
            game.Host.Run(3);
            Assert.Null(Invitation(game));
        }
        using (var next = Start(_here))
        {
            Assert.True(next.Host.RunUntil(() => Invitation(next) is not null));
            SignIn(next);
        }
        using var last = Start(_here);
        Buy(last, isRestore: false);
        Assert.Null(Invitation(last));

        static AuthModal? Invitation(PetGame game) => game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current as AuthModal;

        static void Buy(PetGame game, bool isRestore)
        {
            game.Host.Do(() => game.Resolve<SignalBus>().Fire(new PurchaseReceiveSignal(new PurchaseData("a_hat", ProductKind.Consumable, "1", "1", ""), isRestore)));
            game.Host.Run(3);
        }
    }

    [Fact]
    public void Without_an_address_there_is_nothing_to_sign_in_to()
    {
        using var game = new PetGame();
        Assert.False(game.Resolve<AuthService>().IsWanted);
        Assert.False(File.Exists(LocalAccount.UsualPath));
    }

    [Fact]
    public void Only_the_player_can_read_what_proves_who_he_is()
    {
        if (OperatingSystem.IsWindows())
            return;
        Play(_here, 1, game => SignIn(game));
        var secret = File.ReadAllText(_accounts["account"]);
        foreach (var file in new[] { _accounts["account"], _here["preferences.json"] })
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        Assert.Contains("player-1", File.ReadAllText(_here["preferences.json"]));
        Play(_here, 0, game => Assert.DoesNotContain(game.Host.Log, entry => entry.Text.Contains(secret) || entry.Text.Contains("player-1")));
    }

    private PetGame Start(TemporaryFolder folder, string account = "account", double late = 0) => new(folder.Path, change: container =>
    {
        container.Value<HttpMessageHandler>(new TestNetwork { Late = late });
        container.Value(ServiceAddresses.None with { Backend = _server.Address });
        container.Value<ISocialProvider>(new LocalAccount(_accounts[account], container.Resolve<Log>()));
    }, tuning: [PetGame.FiftyCakes, PetGame.CheapLevels]);

    private void Play(TemporaryFolder folder, int meals, Action<PetGame> play, string account = "account")
    {
        using var game = Start(folder, account);
        Eat(game, meals);
        play(game);
    }

    private static void Eat(PetGame game, int meals)
    {
        for (var i = 0; i < meals; i++)
            game.Foods.RemoveFood(FoodType.Cake);
    }

    private static void SignIn(PetGame game, bool? keepsLocal = null)
    {
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        var invitation = modals.Current as AuthModal ?? modals.Enqueue<AuthModal>();
        game.Host.Run(1);
        game.Host.Click(invitation.Node.GetInChildren<Button>().Single(button => button.Node.Name == "Sign in").Rect.MiddleOnScreen);
        game.Host.Run(1);
        if (keepsLocal is { } answer)
            Answer(game, answer);
        Assert.True(game.Host.RunUntil(() => !game.Resolve<AuthService>().IsWanted), string.Join('\n', game.Host.Log.TakeLast(5)));
        game.Host.Run(1);
    }

    private static SaveSelectionModal? Question(PetGame game) => game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current as SaveSelectionModal;

    private static void Answer(PetGame game, bool keepsLocal)
    {
        var arrivals = Arrivals();
        var question = Question(game);
        Assert.NotNull(question);
        game.Host.Run(1);
        var buttons = question.Node.GetInChildren<Button>().ToDictionary(button => button.Node.Name);
        game.Host.Click(buttons["Select"].Rect.MiddleOnScreen);
        Assert.Same(question, Question(game));
        foreach (var name in new[] { keepsLocal ? "save/there" : "save/here", keepsLocal ? "save/here" : "save/there", "Select" })
            game.Host.Click(buttons[name].Rect.MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => keepsLocal ? Question(game) is null : Arrivals() > arrivals, frame: 0.05f));
        game.Host.Run(1);

        int Arrivals() => game.Host.Log.Count(entry => entry.Text == AppEntryPoint.Arrival);
    }

    private static int Cakes(PetGame game) => game.Foods.GetFoodRecordByType(FoodType.Cake).Count;
    private static (int, int, string) Describe(PetGame game) => (game.Experience.Level, Cakes(game), $"{game.Resolve<ICustomizationService>().CurrentProfile.Hat?.Id}");
    private static BaseCustomizationItemConfig Hat(PetGame game) => game.Resolve<ICustomizationService>().ActualItemsSetConfig.GetConfigsByCustomizationType(CustomizationType.Hat).First();
}
