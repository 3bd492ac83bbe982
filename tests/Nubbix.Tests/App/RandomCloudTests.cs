/*
 * Drives two games and one server with random actions and network faults, and keeps a model beside
 * them: sets of markers that each save should contain. Act is the frame of each step. It sets the
 * faults, performs the action, lets the game run and compares the model with the real saves on the
 * server and the computer. Markers may vanish only after the player rejected them, and a copy must
 * exist. After the random steps, Settle brings both computers to one save over a working network.
 */
using System.Text.RegularExpressions;
using Nubbix.Services.Backend;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.App;

/// <summary>Runs random actions on two computers and a server. Each play adds a numbered marker to the save, so any lost progress is detected.</summary>
public sealed partial class RandomCloudTests : IDisposable
{
    private const string MarkersKey = "MARKERS";

    private static readonly Fault[] OddAnswers = [Fault.NoBody, Fault.EmptyObject, Fault.Accepted, Fault.Proxied];

    private readonly Cloud _cloud = new();
    private readonly Computer[] _computers = [new(), new()];
    /// <summary>
    /// Choices of actions, faults and waits come from this one generator, and Check prints the
    /// seed, so a failing run can be started again with the same choices.
    /// </summary>
    private readonly Random _random = new(RandomRun.Seed);
    private readonly List<string> _history = [];

    /// <summary>Markers of the saves that the player rejected and that exist in a backup copy.</summary>
    private readonly HashSet<string> _givenUp = [];
    /// <summary>
    /// The server's markers after the previous step, against which Act measures a loss.
    /// </summary>
    private HashSet<string> _onServer = [];
    private int _markers, _answers;

    private sealed class Computer
    {
        public TemporaryFolder Folder { get; } = new();
        public PetGame? Game { get; set; }

        /// <summary>Markers that this computer's save must contain.</summary>
        public HashSet<string> Markers { get; set; } = [];

        /// <summary>Markers that the server held at this computer's last fetch.</summary>
        public HashSet<string> Fetched { get; set; } = [];

        /// <summary>A snapshot from before each start: the preferences file, and the markers that its save contains.</summary>
        public List<(string Preferences, HashSet<string> Markers)> Backups { get; } = [];
    }

    public void Dispose()
    {
        foreach (var computer in _computers)
        {
            computer.Game?.Dispose();
            computer.Folder.Dispose();
        }
        _cloud.Dispose();
    }

    [Fact]
    public void No_progress_is_replaced_without_asking_and_keeping_a_copy()
    {
        for (var step = 0; step < (RandomRun.IsLong ? 3000 : 250); step++)
        {
            var computer = _computers[_random.Next(2)];
            // One step in three runs with a failure rate of 0.4 per request, the others without
            // faults.
            Act(computer, failureRate: _random.Next(3) == 0 ? 0.4 : 0, () => ActAtRandom(computer));
        }
        // Guards against a run that passes only because no conflict arose.
        Assert.True(_answers > 0, "the question never came");

        // with a working network, both computers must end up with the same save
        foreach (var computer in _computers)
        {
            Act(computer, failureRate: 0, () => Quit(computer));
            // The first computer settles first and keeps its own pet. The second then takes the
            // other pet if asked, so both sets and the server should be equal afterwards.
            Act(computer, failureRate: 0, () => Settle(computer, keepsLocal: computer == _computers[0]));
        }
        Assert.Equal(_computers[0].Markers, _computers[1].Markers);
        Assert.Equal(_computers[0].Markers, _onServer);
    }

    /// <summary>
    /// Searches the raw text, so it doesn't matter how deep the package is nested. The pattern
    /// takes all digits, so marker-12 isn't mistaken for marker-1.
    /// </summary>
    private static HashSet<string> MarkersIn(string save) => [.. Marker().Matches(save).Select(match => match.Value)];
    private static HashSet<string> SavedMarkers(PetGame game) => MarkersIn(game.Resolve<Preferences>().GetString(Profile.CacheKey));

    [GeneratedRegex(@"marker-\d+")]
    private static partial Regex Marker();

    /// <summary>
    /// Both computers use one account, so there is at most one save, and SingleOrDefault throws if
    /// a second appears.
    /// </summary>
    private HashSet<string> ServerMarkers() => MarkersIn(_cloud.Server.Saves.Values.SingleOrDefault(""));

    private void Act(Computer computer, double failureRate, Action action)
    {
        // Set anew for each step, because the handler notes what was fetched under the computer
        // that is acting now.
        _cloud.Faults = request =>
        {
            Fault[] faults = [Fault.Refused, Fault.AnswerLost, Fault.ErrorPage, .. request.Path == "/google/get" ? OddAnswers : []];
            var fault = _random.NextDouble() < failureRate ? faults[_random.Next(faults.Length)] : Fault.None;
            if (request.Path == "/google/get")
                computer.Fetched = ServerMarkers();
            _history.Add($"  {request.Path} {fault}");
            return fault;
        };
        _history.Add($"computer {Array.IndexOf(_computers, computer)}:");
        action();
        // Gives requests that the action started time to finish under the same faults, before the
        // saves are compared.
        computer.Game?.Host.Run(2, frame: 0.1f);

        var onServer = ServerMarkers();
        Check(_onServer.Except(onServer).All(_givenUp.Contains), "the server has lost progress");
        if (computer.Game is not null)
            CheckLocalSave(computer);
        // A marker that has returned to the server is no longer given up. If marker-3 was rejected
        // and then comes back with the other computer's pet, losing it again needs a new
        // rejection. This must come before _onServer is replaced, since it needs the old state.
        _givenUp.ExceptWith(onServer.Except(_onServer));
        _onServer = onServer;
    }

    /// <summary>Without asking, only progress that the player rejected on the other computer may go, and a copy must remain.</summary>
    private void CheckLocalSave(Computer computer)
    {
        // The model's expectation is compared with the markers in the stored preferences.
        var (before, now) = (computer.Markers, SavedMarkers(computer.Game!));
        var lost = before.Except(now).ToArray();
        Check(lost.All(_givenUp.Contains), "the computer has lost progress");
        // The copy must equal the complete earlier set. One that held just the lost markers would
        // not be the replaced pet.
        Check(lost.Length == 0 || Cloud.Copies(computer.Folder).Any(copy => MarkersIn(copy).SetEquals(before)), "there is no copy of the replaced pet");
        // From here on the model follows the actual save, including markers that came from the
        // server.
        computer.Markers = now;
    }

    private void Check(bool holds, string otherwise) => Assert.True(holds, $"{otherwise}, with seed {RandomRun.Seed}:\n{string.Join('\n', _history.TakeLast(60))}");

    private void ActAtRandom(Computer computer)
    {
        if (computer.Game is not { } game)
        {
            if (File.Exists(computer.Folder["preferences.json"]))
            {
                // Taken before any damage, so file and markers belong together. The set is copied
                // because Play adds to the original later.
                computer.Backups.Add((File.ReadAllText(computer.Folder["preferences.json"]), [.. computer.Markers]));
                if (_random.Next(3) == 0)
                    Damage(computer);
                else if (_random.Next(3) == 0)
                    RestoreBackup(computer);
            }
            _history.Add("start");
            computer.Game = _cloud.Start(computer.Folder);
            // Checked before Play adds a marker, so that the result judges only what the start did
            // to the save.
            CheckLocalSave(computer);
            Play(computer);
            return;
        }
        // Half of the waits last 5 seconds, the others anything up to about 11 hours.
        _cloud.Wait(TimeSpan.FromSeconds(_random.Next(2) == 0 ? 5 : _random.Next(40_000)), game);
        (string Name, int Weight, Action Do)[] actions =
        [
            ("play", 5, () => Play(computer)),
            ("switch windows", 8, () => game.Host.Game.SetFocus(!game.Host.Game.App.HasFocus)),
            ("quit", 3, () => Quit(computer)),
            ("kill", 1, () => Kill(computer)),
            ("the server forgets its tokens", 1, _cloud.Server.ForgetTokens),
            ("sign in", game.Resolve<AuthService>().IsWanted && Cloud.Question(game) is null ? 8 : 0, () => Cloud.PressSignIn(game)),
            ("close the sign-in", Cloud.Invitation(game) is null ? 0 : 4, () => game.Host.Game.Input.Press(Key.Back)),
            ("keep this pet", Cloud.Question(game) is null ? 0 : 10, () => Answer(computer, keepsLocal: true)),
            ("take the other pet", Cloud.Question(game) is null ? 0 : 6, () => Answer(computer, keepsLocal: false)),
        ];
        // Each action appears as often as its weight says, and weight 0 leaves it out, which keeps
        // impossible actions from being chosen. When signed in with nothing open, the list has 18
        // entries, 5 of them "play".
        var choices = actions.SelectMany(action => Enumerable.Repeat(action, action.Weight)).ToArray();
        var chosen = choices[_random.Next(choices.Length)];
        _history.Add(chosen.Name);
        chosen.Do();
    }

    private void Play(Computer computer)
    {
        // the loading screen covers the game
        if (computer.Game!.Resolve<AuthService>().IsReplacingProfile)
            return;
        var (saving, marker) = (computer.Game!.Resolve<ISavingService>(), $"marker-{++_markers}");
        // Markers are appended, so a save carries the whole line of plays that led to it.
        saving.GetPackage(MarkersKey, "").Item += $" {marker}";
        saving.Save();
        computer.Markers.Add(marker);
    }

    private void Answer(Computer computer, bool keepsLocal)
    {
        // Read before the answer is given, because the answer can trigger another fetch that
        // replaces Fetched.
        var (chosen, other) = keepsLocal ? (computer.Markers, computer.Fetched) : (computer.Fetched, computer.Markers);
        Cloud.Answer(computer.Game!, keepsLocal);
        Check(Cloud.Copies(computer.Folder).Any(copy => MarkersIn(copy).SetEquals(other)), "there is no copy of the other pet");
        // Keeping the local pet removes the other's markers from the server, and this entry
        // permits Act to accept that loss.
        if (keepsLocal)
            _givenUp.UnionWith(other);
        // A new set, or later plays would also change Fetched.
        computer.Markers = [.. chosen];
        _answers++;
    }

    private static void Quit(Computer computer)
    {
        computer.Game?.Dispose();
        computer.Game = null;
    }

    /// <summary>Simulates a killed process: keeps the preferences as they are on disk now and sends no more requests.</summary>
    private static void Kill(Computer computer)
    {
        // Pending writes are completed first, so that the text read next is whole. Disposing the
        // host may still change the file, which is why that text is written back at the end.
        computer.Game!.Resolve<DataFolder>().Finish();
        var left = File.ReadAllText(computer.Folder["preferences.json"]);
        computer.Game.Host.Dispose();
        computer.Game = null;
        File.WriteAllText(computer.Folder["preferences.json"], left);
    }

    private void Damage(Computer computer)
    {
        var how = _random.GetItems(["cut off", "missing", "package missing", "package cut off", "package of another type"], 1)[0];
        _history.Add($"damage: {how}");
        Cloud.Damage(computer.Folder, how, MarkersKey);
        // Nothing can be expected of a damaged save, and with an empty set CheckLocalSave finds no
        // loss.
        computer.Markers = [];
    }

    private void RestoreBackup(Computer computer)
    {
        _history.Add("restore a backup");
        // The list can't be empty, since ActAtRandom adds a snapshot just before this call.
        var (preferences, markers) = computer.Backups[_random.Next(computer.Backups.Count)];
        File.WriteAllText(computer.Folder["preferences.json"], preferences);
        computer.Markers = [.. markers];
    }

    private void Settle(Computer computer, bool keepsLocal)
    {
        var game = computer.Game = _cloud.Start(computer.Folder);
        for (var round = 0; round < 4; round++)
        {
            // Rounds alternate between having and losing the focus, so the game gets to fetch as
            // well as upload. Four rounds must be enough for a sign-in, its question and the final
            // upload.
            game.Host.Game.SetFocus(round % 2 == 0);
            game.Host.Run(2, frame: 0.1f);
            if (Cloud.Question(game) is not null)
                Answer(computer, keepsLocal);
            else if (game.Resolve<AuthService>().IsWanted)
                Cloud.PressSignIn(game);
        }
        Check(Cloud.Question(game) is null && !game.Resolve<AuthService>().IsWanted, "the game keeps asking for a sign-in or a save");
    }
}
