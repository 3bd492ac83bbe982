using System.Text.Json.Nodes;
using Nubbix.App;
using Nubbix.Services.Backend;
using Nubbix.Services.Network;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Saving;

namespace Nubbix.Tests.App;

/// <summary>Test fixture with a stand-in server, account files and a network that can fail. Each data folder represents one computer.</summary>
internal sealed class Cloud : IDisposable
{
    /// <summary>
    /// Only moves forward as long as spans are positive, so a save made on one computer after
    /// another also has the later time.
    /// </summary>
    private DateTimeOffset _now = new(2026, 6, 1, 8, 0, 0, TimeSpan.Zero);

    public StandInServer Server { get; } = new();
    public TemporaryFolder Accounts { get; } = new();
    public List<SentRequest> Sent { get; } = [];
    /// <summary>
    /// Called for each request, so a test can replace it while a game runs.
    /// </summary>
    public Func<SentRequest, Fault> Faults { get; set; } = _ => Fault.None;

    public static SaveSelectionModal? Question(PetGame game) => game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current as SaveSelectionModal;
    public static AuthModal? Invitation(PetGame game) => game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current as AuthModal;

    /// <summary>Backup copies of the saves that were replaced in a data folder.</summary>
    public static IEnumerable<string> Copies(TemporaryFolder folder) => Directory.GetFiles(folder.Path, "ProfileCache-replaced.kept-*").Select(File.ReadAllText);

    public static void PressSignIn(PetGame game)
    {
        var invitation = Invitation(game) ?? game.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<AuthModal>();
        game.Host.Run(1, frame: 0.1f);
        // Either button may be the one on display, depending on the dialog's state. Single throws
        // unless exactly one of them has an active parent.
        game.Host.Click(invitation.Node.GetInChildren<Button>().Single(button => button.Node is { Name: "Sign in" or "Retry", Parent.IsActive: true }).Rect.MiddleOnScreen);
        game.Host.Run(1, frame: 0.1f);
    }

    public static void Answer(PetGame game, bool keepsLocal)
    {
        // Taken before any click, because choosing the server's save is recognised by one more
        // arrival in the log.
        var arrivals = Arrivals();
        var question = Question(game);
        Assert.NotNull(question);
        game.Host.Run(1, frame: 0.1f);
        var buttons = question.Node.GetInChildren<Button>().ToDictionary(button => button.Node.Name);
        // Pressing Select before a save is chosen must leave the question open.
        game.Host.Click(buttons["Select"].Rect.MiddleOnScreen);
        Assert.Same(question, Question(game));
        // The unwanted save is clicked first to check that the last choice counts. To keep the
        // local save, the clicks are "save/there", "save/here", "Select".
        foreach (var name in new[] { keepsLocal ? "save/there" : "save/here", keepsLocal ? "save/here" : "save/there", "Select" })
            game.Host.Click(buttons[name].Rect.MiddleOnScreen);
        // Keeping the local save only closes the question, while taking the other one makes the
        // game arrive again.
        Assert.True(game.Host.RunUntil(() => keepsLocal ? Question(game) != question : Arrivals() > arrivals, frame: 0.05f));
        game.Host.Run(1, frame: 0.1f);

        int Arrivals() => game.Host.Log.Count(entry => entry.Text == AppEntryPoint.Arrival);
    }

    public static void EditPreferences(TemporaryFolder folder, Action<JsonObject> edit)
    {
        var preferences = JsonNode.Parse(File.ReadAllText(folder["preferences.json"]))!.AsObject();
        edit(preferences);
        // The stored checksum was made for the contents before the edit, so it is removed rather
        // than left beside changed ones.
        preferences.Remove("Checksum");
        File.WriteAllText(folder["preferences.json"], preferences.ToJsonString());
    }

    /// <summary>Damages the save, and deletes the backup that would replace it.</summary>
    public static void Damage(TemporaryFolder folder, string how, string package) => EditPreferences(folder, preferences =>
    {
        File.Delete(folder["preferences.json.last"]);
        // The profile is a JSON text stored as a string inside the preferences, so it needs
        // parsing of its own.
        var text = $"{preferences[Profile.CacheKey]}";
        var profile = JsonNode.Parse(text)!.AsObject();
        if (how == "package missing")
            profile.Remove(package);
        else
            profile[package] = how == "package cut off" ? "{\"$type" : "[1]";
        // "cut off" drops the last 50 characters of the untouched text and "missing" empties it.
        // Other values store the profile with its package removed, truncated or replaced by an
        // array.
        preferences[Profile.CacheKey] = how switch { "cut off" => text[..^50], "missing" => "", _ => profile.ToJsonString() };
    });

    /// <summary>Starts a game, five simulated minutes after the previous start.</summary>
    public PetGame Start(TemporaryFolder folder, string account = "account", double late = 0, string? address = null) => new(folder.Path, _now += TimeSpan.FromMinutes(5), change: container =>
    {
        container.Value<HttpMessageHandler>(new TestNetwork { Late = late, OnRequest = Record });
        // Another address applies to both the backend and the account, so the two can't end up on
        // different servers.
        container.Value(ServiceAddresses.None with { Backend = address ?? Server.Address });
        container.Value<ISocialProvider>(new LocalAccount(Accounts[account], address ?? Server.Address, container.Resolve<Log>()));
    }, tuning: [PetGame.FiftyCakes, PetGame.CheapLevels, ("offlineExperiences", "[]")]);

    /// <summary>Advances the shared clock and moves a running game's clock to it.</summary>
    public void Wait(TimeSpan span, PetGame game)
    {
        // A running game may be ahead of the shared clock. With _now at 8:05, the game at 8:07 and
        // a span of one minute, both end at 8:08.
        _now = (_now > game.Host.UtcNow ? _now : game.Host.UtcNow) + span;
        game.Host.Skip(_now - game.Host.UtcNow);
    }

    public void Dispose()
    {
        Server.Dispose();
        Accounts.Dispose();
    }

    private Fault Record(SentRequest request)
    {
        // Stored before Faults is asked, so that the callback finds the current request in Sent.
        Sent.Add(request);
        return Faults(request);
    }
}
