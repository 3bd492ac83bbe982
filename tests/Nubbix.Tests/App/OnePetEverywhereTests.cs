using System.Text.Json.Nodes;
using Corvadel.InApp;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppState;
using Nubbix.Services.Backend;
using Nubbix.Services.InApp;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using static Nubbix.Tests.App.Cloud;

namespace Nubbix.Tests.App;

/// <summary>Cloud save tests. Two data folders represent two computers of one player.</summary>
public sealed class OnePetEverywhereTests : IDisposable
{
    private readonly TemporaryFolder _here = new(), _there = new();
    private readonly Cloud _cloud = new();

    private StandInServer Server => _cloud.Server;

    public void Dispose()
    {
        _cloud.Dispose();
        _here.Dispose();
        _there.Dispose();
    }

    /// <summary>
    /// The pet of the first computer is reduced to level, cakes and hat, so that the second
    /// computer can be compared with it after its own game has ended.
    /// </summary>
    [Fact]
    public void The_second_computer_takes_over_the_pet_of_the_first_and_is_asked_once()
    {
        (int, int, string) pet;
        using (var first = _cloud.Start(_here))
        {
            first.ReachLevel(3);
            Eat(first, 7);
            first.Host.Do(() => first.Resolve<ICustomizationService>().ForceUnlock(Hat(first), isNewItem: false));
            Assert.True(first.Resolve<ICustomizationService>().TrySelectItem(Hat(first)));
            SignIn(first);
            pet = Describe(first);
        }
        using (var second = _cloud.Start(_there))
        {
            // Without this difference the later comparison would hold even if nothing had been
            // taken over.
            Assert.NotEqual(pet, Describe(second));
            SignIn(second, keepsLocal: false);
            Assert.Equal(pet, Describe(second));
            second.Host.Run(5, frame: 0.05f);
            Assert.Null(Question(second));
            Assert.False(second.Resolve<AuthService>().IsWanted);
            // Taking over the other pet within a running session must not be counted as a second
            // session.
            Assert.Single(second.Resolve<CloudAnalyticsModule>().Lines, line => line.Contains("session_started"));
        }
        // A further start on the same folder shows that the answer was stored and not just held in
        // memory.
        using var next = _cloud.Start(_there);
        next.Host.Run(5, frame: 0.05f);
        Assert.Null(Question(next));
        Assert.Equal(pet, Describe(next));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_save_conflict_is_asked_about_once_and_the_choice_persists(bool keepsLocal)
    {
        // Both pets move on from the same save: the server ends up with 48 cakes from the second
        // computer, while the first goes from 50 to 49 offline. Neither save contains the other's
        // progress, so the game has to ask.
        Play(_here, 0, game => SignIn(game));
        Play(_there, 2, game => SignIn(game, keepsLocal: true));
        PlayOffline(_here, 1);

        using (var game = _cloud.Start(_here))
        {
            Assert.True(game.Host.RunUntil(() => Question(game) is not null));
            // the server's save is not overwritten while the player is being asked which save to keep
            var other = Server.Saves.Values.ToArray();
            // Losing the focus is a moment at which the game uploads, so this would replace the
            // server's save if the open question didn't hold the upload back.
            game.Host.Game.SetFocus(false);
            game.Host.Run(1);
            game.Host.Game.SetFocus(true);
            game.Host.Run(1);
            Assert.Equal(other, Server.Saves.Values);
            Answer(game, keepsLocal);
            Assert.Equal(keepsLocal ? 49 : 48, Cakes(game));
            // The rejected pet is the one in the copy: if the local 49 is kept, the copy holds the
            // server's 48, and the other way round.
            Assert.Equal(keepsLocal ? 48 : 49, Cakes(game, Assert.Single(Copies(_here))));
        }
        Play(_here, 0, game =>
        {
            game.Host.Run(5, frame: 0.05f);
            Assert.Null(Question(game));
            Assert.Equal(keepsLocal ? 49 : 48, Cakes(game));
        });
    }

    /// <summary>The game stays open on the first computer while the player uses the second.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_running_game_that_regains_focus_asks_only_if_both_pets_were_played(bool isPlayed)
    {
        // This game stays open through the whole test, while the session of the second computer
        // begins and ends inside it.
        using var here = _cloud.Start(_here);
        // a claimed task counts for the day's prize until midnight
        here.Host.Do(() => here.Resolve<SignalBus>().Fire(new GameTaskRewardClaimedSignal(here.Resolve<IGameTasksService>().Tasks[0])));
        SignIn(here);
        here.Host.Game.SetFocus(false);
        here.Host.Run(1);
        // The second computer accepts the account's 50 cakes and eats 3, which leaves 47 on the
        // server.
        Play(_there, 0, game =>
        {
            SignIn(game, keepsLocal: false);
            Eat(game, 3);
        });
        // long enough for new daily tasks and a new look on offer
        for (var hour = 0; hour < 100; hour++)
        {
            // The clock jumps by an hour, then a few frames let the game react to it. What the
            // game changes by itself in these 100 hours must not count as play by the user.
            here.Host.Skip(TimeSpan.FromHours(1));
            here.Host.Run(2, frame: 0.25f);
        }
        here.Host.Game.SetFocus(true);
        if (isPlayed)
        {
            // One meal after the return makes 49 cakes here against 47 on the server, so now both
            // pets were played and the question must come.
            Eat(here, 1);
            Assert.True(here.Host.RunUntil(() => Question(here) is not null));
            Answer(here, keepsLocal: false);
        }
        // The scene is part of the condition because the cakes alone could match before the home
        // screen is back after the replacement.
        Assert.True(here.Host.RunUntil(() => Cakes(here) == 47 && here.Host.Game.Scenes.Find(HomeScene.Name) is not null));
        here.Host.Run(5, frame: 0.05f);
        Assert.Null(Question(here));
        // A copy is kept even when nothing was asked. It holds the 50 cakes of the untouched pet,
        // or 49 after the one meal.
        Assert.Equal(isPlayed ? 49 : 50, Cakes(here, Assert.Single(Copies(_here))));
    }

    [Fact]
    public void Switching_between_computers_asks_nothing()
    {
        Play(_here, 0, game => SignIn(game));
        Play(_there, 0, game => SignIn(game, keepsLocal: false));
        // Five turns, from 50 cakes down to 46, alternate between the folders, beginning with the
        // second computer. Each turn must find the count that the other computer left, then lowers
        // it by one for the next turn.
        for (var cakes = 50; cakes > 45; cakes--)
        {
            var next = cakes % 2 == 0 ? _there : _here;
            // a look at the pet without a network doesn't count as play
            PlayOffline(next, 0);
            Play(next, 0, game =>
            {
                game.Host.Run(2, frame: 0.1f);
                Assert.Null(Question(game));
                Assert.Equal(cakes, Cakes(game));
                Eat(game, 1);
            });
        }
    }

    /// <summary>
    /// The second argument is the expected order of requests. A delay in the first step repeats
    /// that step at once, and a delay in /data adds another /google/get before the bind, because
    /// the earlier answer may be outdated by then.
    /// </summary>
    [Theory]
    [InlineData("/google/get", "/google/get /google/get /data /google/bind")]
    [InlineData("/data", "/google/get /data /google/get /google/bind")]
    public void After_a_delay_the_server_is_checked_again_before_anything_is_replaced(string delayed, string requests)
    {
        using var game = _cloud.Start(_here);
        _cloud.Faults = request =>
        {
            // The request being handled is already in the list, so a count of 1 means the first
            // one to this path. Later ones pass without delay, or the sign-in would keep starting
            // over.
            if (request.Path == delayed && _cloud.Sent.Count(sent => sent.Path == delayed) == 1)
                game.Host.Skip(TimeSpan.FromSeconds(7));
            return Fault.None;
        };
        // Requests made during the start are dropped, so that the comparison covers just the
        // sign-in.
        _cloud.Sent.Clear();
        SignIn(game);
        Assert.Equal(requests, string.Join(' ', _cloud.Sent.Select(request => request.Path).Where(path => path != "/register")));
    }

    [Theory]
    [InlineData(Fault.NoBody)]
    [InlineData(Fault.EmptyObject)]
    [InlineData(Fault.Accepted)]
    [InlineData(Fault.Proxied)]
    public void Only_status_204_means_that_the_account_has_no_pet(Fault answer)
    {
        // Puts a pet with 41 cakes on the server. If an odd answer were taken for an empty
        // account, the second computer would upload its new pet over it.
        Play(_here, 9, game => SignIn(game));
        var save = Server.Saves.Values.Single();
        _cloud.Faults = request => request.Path == "/google/get" ? answer : Fault.None;
        // Only the button is pressed here, since SignIn would wait for an end that these answers
        // don't allow.
        Play(_there, 0, PressSignIn);
        // The faults still apply, so the signed-in computer can't check the account either, and
        // its new meal must not reach the server.
        Play(_here, 1, game => game.Host.Run(2));
        Assert.Equal(save, Server.Saves.Values.Single());
        // Nothing was replaced on either computer, so neither may have made a copy.
        Assert.Empty(Copies(_there).Concat(Copies(_here)));
    }

    [Theory]
    [InlineData("late")]
    [InlineData("silent")]
    [InlineData("newer")]
    [InlineData("half")]
    [InlineData("half a package")]
    [InlineData("no save")]
    [InlineData("any object")]
    public void Server_failures_damage_neither_the_local_nor_the_remote_save(string trouble)
    {
        // The server holds 48 cakes and the first computer an unplayed 49. With a readable save it
        // would take over the 48 without a question, so staying at 49 proves that the bad answer
        // was rejected.
        Play(_here, 1, game => SignIn(game));
        Play(_there, 2, game => SignIn(game, keepsLocal: true));
        var account = Server.Saves.Keys.Single();
        var save = JsonNode.Parse(Server.Saves[account])!;
        switch (trouble)
        {
            case "newer":
                save["AppVersion"] = "99.0";
                Server.Saves[account] = save.ToJsonString();
                break;
            case "half":
                // Cutting off the last 100 characters leaves JSON that can't be parsed as a whole.
                Server.Saves[account] = Server.Saves[account][..^100];
                break;
            case "half a package":
                // Only the inner text of one package is cut to 30 characters. The surrounding JSON
                // stays valid, so the damage shows only when the package itself is read.
                save["FOOD_SERVICE/FOOD_RECORDS"] = $"{save["FOOD_SERVICE/FOOD_RECORDS"]}"[..30];
                Server.Saves[account] = save.ToJsonString();
                break;
            case "any object":
                Server.Saves[account] = """{"anything": "1"}""";
                break;
            case "no save":
                Server.Saves[account] = "<html>Sorry!</html>";
                break;
        }
        var other = Server.Saves[account];

        using (var game = _cloud.Start(_here, late: trouble switch { "late" => 12, "silent" => double.PositiveInfinity, _ => 0 }))
        {
            // The run of 15 outlasts the "late" answer at 12, so that case also covers an answer
            // that arrives in the middle of play. The "silent" server never answers.
            game.Host.Run(15, frame: 0.05f);
            Assert.Null(Question(game));
            Assert.Equal(49, Cakes(game));
            Assert.False(game.Resolve<AuthService>().IsWanted);
            // A meal after the trouble gives the game something to save. It must land in the local
            // save, which the offline session reads below, and not on the server.
            Eat(game, 1);
        }
        Assert.Equal(other, Server.Saves[account]);
        using var offline = new PetGame(_here.Path);
        Assert.Equal(48, Cakes(offline));
    }

    [Fact]
    public void A_new_token_gives_access_to_the_pet_that_was_played_elsewhere()
    {
        // The server has 48 cakes from the second computer and the first has 49. Since the first
        // wasn't played after its upload, it should take over the 48 without asking, once it has a
        // new token.
        Play(_here, 1, game => SignIn(game));
        Play(_there, 2, game => SignIn(game, keepsLocal: true));
        Server.ForgetTokens();
        Play(_here, 0, game =>
        {
            game.Host.Run(15, frame: 0.05f);
            Assert.Null(Question(game));
            Assert.Equal(48, Cakes(game));
        });
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("missing")]
    [InlineData("package missing")]
    [InlineData("package cut off")]
    [InlineData("package of another type")]
    public void A_damaged_save_is_not_uploaded_without_asking(string how)
    {
        // Uploads a pet with 43 cakes, then damages the very package that holds the cakes, so the
        // local pet no longer shows that progress.
        Play(_here, 7, game => SignIn(game));
        var good = Server.Saves.Values.Single();
        Damage(_here, how, "FOOD_SERVICE/FOOD_RECORDS");
        // the game remembers that the save was damaged, even after a session without the server
        new PetGame(_here.Path).Dispose();
        Play(_here, 0, game =>
        {
            Assert.True(game.Host.RunUntil(() => Question(game) is not null));
            // While the question is open, the server must still hold the good save. Choosing it
            // afterwards brings back the 43 cakes.
            Assert.Equal(good, Server.Saves.Values.Single());
            Answer(game, keepsLocal: false);
            Assert.Equal(43, Cakes(game));
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_damaged_save_the_game_goes_on_from_the_backup_or_a_newer_pet_without_asking(bool isPlayedElsewhere)
    {
        Play(_here, 7, game => SignIn(game));
        // the backup, too, is then from after the sign-in
        Play(_here, 0, game => game.Host.Run(5, frame: 0.1f));
        if (isPlayedElsewhere)
        {
            Play(_there, 0, game =>
            {
                SignIn(game, keepsLocal: false);
                Eat(game, 3);
            });
        }
        // An empty object is valid JSON but holds neither the pet nor the sign-in, so the next
        // start has to get both from elsewhere.
        File.WriteAllText(_here["preferences.json"], "{}");
        Play(_here, 0, game =>
        {
            game.Host.Run(5, frame: 0.1f);
            Assert.Null(Question(game));
            // Without play elsewhere the backup gives back 43 cakes. With 3 meals on the second
            // computer the account's newer 40 wins. In both cases the game and the server must
            // agree.
            Assert.Equal(isPlayedElsewhere ? (40, 40) : (43, 43), (Cakes(game), Cakes(game, Server.Saves.Values.Single())));
        });
        // The restored file must contain the identity again, or the player would be signed out by
        // the damage.
        Assert.Contains("PlatformUserId", File.ReadAllText(_here["preferences.json"]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Neither_pet_is_replaced_while_no_copy_of_it_can_be_kept(bool keepsLocal)
    {
        // Sets up a conflict with 48 cakes on the server and 49 here.
        Play(_here, 0, game => SignIn(game));
        Play(_there, 2, game => SignIn(game, keepsLocal: true));
        PlayOffline(_here, 1);
        var other = Server.Saves.Values.Single();
        using var game = _cloud.Start(_here);
        // a directory at this path makes the copy fail, as on a full disk
        var obstacle = Directory.CreateDirectory(_here["ProfileCache-replaced.kept-1.new"]);
        Assert.True(game.Host.RunUntil(() => Question(game) is not null));
        Answer(game, keepsLocal);
        // Whatever the answer was, both sides stay as they were: replacing either without a copy
        // would destroy the only record of it.
        Assert.Equal((49, other), (Cakes(game), Server.Saves.Values.Single()));

        // With the path free again, a change of focus makes the game check the server anew, and
        // this time the answer takes effect and leaves one copy.
        obstacle.Delete();
        game.Host.Game.SetFocus(false);
        game.Host.Game.SetFocus(true);
        Assert.True(game.Host.RunUntil(() => Question(game) is not null));
        Answer(game, keepsLocal);
        Assert.Equal((keepsLocal ? 49 : 48, 1), (Cakes(game), Copies(_here).Count()));
    }

    [Fact]
    public void An_outdated_pet_of_which_no_copy_can_be_kept_is_asked_about()
    {
        // The first computer has an unplayed 50 and the server 48, a case that is otherwise
        // settled without a question. The directory below blocks the copy, so the game must ask
        // and keep the 50 in the meantime.
        Play(_here, 0, game => SignIn(game));
        Play(_there, 2, game => SignIn(game, keepsLocal: true));
        Directory.CreateDirectory(_here["ProfileCache-replaced.kept-1.new"]);
        Play(_here, 0, game =>
        {
            Assert.True(game.Host.RunUntil(() => Question(game) is not null));
            Assert.Equal(50, Cakes(game));
        });
    }

    [Fact]
    public void A_backup_from_before_the_sign_in_does_not_overwrite_the_account()
    {
        // The backup holds 49 cakes and no sign-in, and the account then gets 42. After the old
        // file is put back, a start alone must not upload the 49. Signing in asks, and choosing
        // the account gives 42.
        Play(_here, 1, _ => { });
        var backup = File.ReadAllText(_here["preferences.json"]);
        Play(_here, 7, game => SignIn(game));
        var good = Server.Saves.Values.Single();
        File.WriteAllText(_here["preferences.json"], backup);
        Play(_here, 0, _ => { });
        Assert.Equal(good, Server.Saves.Values.Single());
        Play(_here, 0, game =>
        {
            SignIn(game, keepsLocal: false);
            Assert.Equal(42, Cakes(game));
        });
    }

    [Theory]
    [InlineData("")]
    [InlineData("/google/get")]
    public void An_interrupted_sign_in_resumes_at_the_next_start(string failing)
    {
        Play(_here, 1, game => SignIn(game));
        _cloud.Faults = request => request.Path == failing ? Fault.Refused : Fault.None;
        // This session ends right after the button press, so the sign-in is left unfinished.
        Play(_there, 0, PressSignIn);
        _cloud.Faults = _ => Fault.None;
        Play(_there, 0, game =>
        {
            // No button is pressed in this session: the question comes from the sign-in that was
            // begun earlier, which stays open until the answer.
            Assert.True(game.Host.RunUntil(() => Question(game) is not null));
            Assert.True(game.Resolve<AuthService>().IsWanted);
            _cloud.Sent.Clear();
            Answer(game, keepsLocal: false);
            // The answer doesn't rely on what was fetched for the question. The account is read
            // again first, and the bind comes last.
            Assert.Equal(["/google/get", "/data", "/google/bind"], _cloud.Sent.Select(request => request.Path));
            Eat(game, 9);
        });
        // The account held 49 cakes and 9 were eaten, which leaves 40. No frames run between start
        // and check, so the takeover must be complete when the start returns.
        Play(_here, 0, game => Assert.Equal(40, Cakes(game)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_that_kept_the_focus_does_not_overwrite_what_was_played_elsewhere(bool quits)
    {
        using (var here = _cloud.Start(_here))
        {
            SignIn(here);
            // While the first game stays open with 50 cakes, the second computer makes 41 the
            // state of the account. The first game hasn't lost the focus since and so knows
            // nothing of it yet.
            Play(_there, 9, game => SignIn(game, keepsLocal: true));
            if (!quits)
            {
                here.Host.Game.SetFocus(false);
                Assert.True(here.Host.RunUntil(() => Question(here) is not null));
            }
        }
        // A question here would mean that the first game had put its old pet on the server. The
        // full 5 seconds must pass without one.
        Play(_there, 0, game => Assert.False(game.Host.RunUntil(() => Question(game) is not null, 5, frame: 0.1f)));
    }

    [Fact]
    public void What_changes_as_the_game_ends_is_uploaded_too()
    {
        using var game = _cloud.Start(_here);
        SignIn(game);
        // The meals happen inside the quit signal, so the last upload has to come after its
        // handlers have run. With an earlier upload the server would hold 50 cakes instead of 47.
        game.Resolve<SignalBus>().Subscribe<AppQuitSignal>(() => Eat(game, 3));
        game.Host.Game.Quit();
        Assert.Equal(47, Cakes(game, Assert.Single(Server.Saves.Values)));
    }

    [Theory]
    [InlineData(Fault.ErrorPage)]
    [InlineData(Fault.AnswerLost)]
    public void Failed_uploads_never_cause_a_conflict_with_the_own_save(Fault fault)
    {
        using var game = _cloud.Start(_here);
        SignIn(game);
        _cloud.Faults = request => request.Path == "/data" ? fault : Fault.None;
        // Even rounds take the focus away and odd ones give it back, so 120 rounds contain 60
        // losses of focus.
        for (var i = 0; i < 120; i++)
        {
            game.Host.Game.SetFocus(i % 2 == 1);
            game.Host.Run(0.5, frame: 0.25f);
        }
        // An upload whose answer is lost may still have reached the server. Finding that save
        // there later must not look like play on another computer.
        Assert.Null(Question(game));
        // Each loss of focus tries one upload and each failure is logged once, hence 60 entries.
        Assert.Equal(60, game.Host.Log.Count(entry => entry.Text.Contains("on this computer only")));
    }

    [Fact]
    public void Without_a_token_the_save_stays_on_this_computer_and_the_log_says_so()
    {
        _cloud.Faults = request => request.Path == "/register" ? Fault.Refused : Fault.None;
        Play(_here, 2, game =>
        {
            game.Host.Game.SetFocus(false);
            game.Host.Run(1);
            Assert.Contains(game.Host.Log, entry => entry is { Level: LogLevel.Error, Text: "Could not save remote data without authentication" });
            Assert.Contains(game.Host.Log, entry => $"{entry.Exception}".Contains("Out of disk space"));
            // The text that was meant for the server must also be in the local store, including
            // both meals.
            Assert.Equal(48, Cakes(game, game.Resolve<Profile>().Stored.Text));
        });
        // Without a token the game may not try any other request.
        Assert.All(_cloud.Sent, request => Assert.Equal("/register", request.Path));
    }

    [Fact]
    public void A_bind_that_an_error_page_answered_is_repeated()
    {
        using var game = _cloud.Start(_here);
        _cloud.Faults = request => request.Path == "/google/bind" ? Fault.ErrorPage : Fault.None;
        SignIn(game);
        // SignIn returned, so the game regards the player as signed in although the account has no
        // save yet. The next loss of focus must therefore repeat the bind.
        Assert.Empty(Server.Saves);
        _cloud.Faults = _ => Fault.None;
        game.Host.Game.SetFocus(false);
        game.Host.Run(1);
        Assert.Single(Server.Saves);
    }

    [Fact]
    public void Another_server_receives_no_credentials_of_the_first()
    {
        using var stranger = new StandInServer();
        Play(_here, 1, game => SignIn(game));
        // Three values identify the player to the first server: the content of the account file,
        // the key of the save, and the header of the last request. They have to be collected
        // before the list is cleared.
        string[] secrets = [File.ReadAllText(_cloud.Accounts["account"]), Server.Saves.Keys.Single(), _cloud.Sent[^1].Headers["Authorization"]];
        _cloud.Sent.Clear();
        using (var game = _cloud.Start(_here, address: stranger.Address))
            SignIn(game);
        Assert.Single(stranger.Saves);
        // Body and header are joined into one text, and each of the three values is searched in
        // it.
        Assert.DoesNotContain(_cloud.Sent, request => secrets.Any($"{request.Body} {request.Headers.GetValueOrDefault("Authorization")}".Contains));
        // Back at the first server the old sign-in must still hold, so the state of one server may
        // not replace that of the other.
        Play(_here, 0, game =>
        {
            Assert.False(game.Host.RunUntil(() => Question(game) is not null, 5, frame: 0.1f));
            Assert.False(game.Resolve<AuthService>().IsWanted);
        });
    }

    [Fact]
    public void A_sign_in_of_an_earlier_build_keeps_the_pet_and_is_offered_again()
    {
        Play(_here, 7, _ => { });
        EditPreferences(_here, preferences =>
        {
            // Removes the entries whose key contains an address, and the checksum and generation
            // of the profile. ToArray is needed because the object can't change while it is being
            // enumerated.
            foreach (var key in preferences.Select(member => member.Key).Where(key => key.Contains("/http") || key is "ProfileChecksum" or "ProfileGeneration").ToArray())
                preferences.Remove(key);
            (preferences["BackendAuthToken"], preferences["PlatformUserId"], preferences["BackendSentSaves"]) = ("old-token", "old-user", "2026-06-01T08:00:00Z");
        });
        Play(_here, 0, game =>
        {
            Assert.True(game.Host.RunUntil(() => Invitation(game) is not null));
            SignIn(game);
            // The pet with its 43 cakes survives the new sign-in and reaches the server.
            Assert.Equal((43, 43), (Cakes(game), Cakes(game, Server.Saves.Values.Single())));
        });
        Assert.DoesNotContain(_cloud.Sent, request => request.Headers.Values.Contains("old-token"));
    }

    [Fact]
    public void The_save_selection_can_show_a_save_with_extreme_values()
    {
        Play(_here, 1, game =>
        {
            game.Resolve<ILootBoxService>().AddLootBox(LootBoxType.AllReward, 1);
            SignIn(game);
        });
        var (account, text) = Server.Saves.Single();
        var save = JsonNode.Parse(text)!;
        // The package is JSON text within the JSON, so it is parsed separately and written back as
        // a string below.
        var package = JsonNode.Parse($"{save["LootBox_Service/LootBoxRecord"]}")!;
        var eggs = package["Item"]!["$values"]!.AsArray();
        // The member is found by a part of its name, and Single fails if there isn't exactly one
        // match.
        eggs[0]![eggs[0]!.AsObject().Single(member => member.Key.Contains("ount")).Key] = int.MaxValue;
        // A node can have only one parent, so the second entry must be a clone. Together the two
        // counts exceed the range of int.
        eggs.Add(eggs[0]!.DeepClone());
        save["LootBox_Service/LootBoxRecord"] = package.ToJsonString();
        Server.Saves[account] = save.ToJsonString();
        Play(_there, 0, game =>
        {
            PressSignIn(game);
            // The sum is 4294967294, which a sum in int could not show.
            Assert.Contains(Question(game)!.Node.GetInChildren<Label>(), label => label.Text == $"{2L * int.MaxValue}");
        });
    }

    [Fact]
    public void The_sign_in_says_why_it_failed()
    {
        using var game = _cloud.Start(_here, address: "http://pets.example");
        PressSignIn(game);
        Assert.Contains(Invitation(game)!.Node.GetInChildren<Label>(), label => label.Text.Contains("https://"));
    }

    [Fact]
    public void Another_account_has_another_pet()
    {
        Play(_here, 1, game => SignIn(game));
        var (account, save) = Server.Saves.Single();

        // The folder still belongs to the first account, but under another one the game counts as
        // not signed in. Its 5 meals must not reach the first account's save.
        Play(_here, 5, game => Assert.True(game.Resolve<AuthService>().IsWanted), account: "another");
        Assert.Equal(save, Server.Saves[account]);
        Play(_here, 0, game => SignIn(game), account: "another");
        Assert.Equal(save, Server.Saves[account]);
        Assert.Equal(2, Server.Saves.Count);
    }

    [Fact]
    public void After_a_purchase_the_sign_in_is_offered_until_the_player_signs_in()
    {
        using (var game = _cloud.Start(_here))
        {
            // A restored purchase doesn't lead to an invitation, only a new one does.
            Buy(game, isRestore: true);
            Assert.Null(Invitation(game));
            Buy(game, isRestore: false);
            Assert.NotNull(Invitation(game));
            game.Host.Click(Invitation(game)!.Node.GetInChildren<Button>().Single(button => button.Node.Name == "Close").Rect.MiddleOnScreen);
            game.Host.Run(3);
            Assert.Null(Invitation(game));
        }
        using (var next = _cloud.Start(_here))
        {
            // Closing the invitation dismissed it for that session only, so the next start shows
            // it again without another purchase.
            Assert.True(next.Host.RunUntil(() => Invitation(next) is not null));
            SignIn(next);
        }
        using var last = _cloud.Start(_here);
        Buy(last, isRestore: false);
        Assert.Null(Invitation(last));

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
    public void Credentials_are_readable_only_by_their_owner_and_never_logged()
    {
        if (OperatingSystem.IsWindows())
            return;
        Play(_here, 1, game => SignIn(game));
        var secret = File.ReadAllText(_cloud.Accounts["account"]);
        foreach (var file in new[] { _cloud.Accounts["account"], _here["preferences.json"] })
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        // Proves that a stored token contains this text, so the search of the log below looks for
        // something that exists.
        Assert.Contains("token-", File.ReadAllText(_here["preferences.json"]));
        Play(_here, 0, game => Assert.DoesNotContain(game.Host.Log, entry => entry.Text.Contains(secret) || entry.Text.Contains("token-")));
    }

    /// <summary>
    /// Meals are eaten before the callback, so a sign-in in it already includes them. The session
    /// ends on return, and with it come the saves and uploads of a normal exit.
    /// </summary>
    private void Play(TemporaryFolder folder, int meals, Action<PetGame> play, string account = "account")
    {
        using var game = _cloud.Start(folder, account);
        Eat(game, meals);
        play(game);
    }

    /// <summary>
    /// This game gets no server, so the meals exist only in the folder's save.
    /// </summary>
    private static void PlayOffline(TemporaryFolder folder, int meals)
    {
        using var game = new PetGame(folder.Path);
        Eat(game, meals);
    }

    private static void Eat(PetGame game, int meals)
    {
        for (var i = 0; i < meals; i++)
            game.Foods.RemoveFood(FoodType.Cake);
    }

    /// <summary>
    /// Leave keepsLocal null if no question is expected. Should one come anyway, the sign-in stays
    /// unfinished and the wait fails, with the last five log lines as the message. The extra second
    /// lets requests that follow the sign-in finish.
    /// </summary>
    private static void SignIn(PetGame game, bool? keepsLocal = null)
    {
        PressSignIn(game);
        if (keepsLocal is { } answer)
            Answer(game, answer);
        Assert.True(game.Host.RunUntil(() => !game.Resolve<AuthService>().IsWanted), string.Join('\n', game.Host.Log.TakeLast(5)));
        game.Host.Run(1);
    }

    /// <summary>
    /// Reads the count from the text of a save instead of the running game, which only supplies the
    /// JSON reader. If the package is missing, the empty default makes Single throw.
    /// </summary>
    private static int Cakes(PetGame game, string save) =>
        new SavedProfile(save).Read<List<FoodRecord>>(game.Resolve<TypedJson>(), "FOOD_SERVICE/FOOD_RECORDS", []).Single(food => food.Type == FoodType.Cake).Count;

    private static int Cakes(PetGame game) => game.Foods.GetFoodRecordByType(FoodType.Cake).Count;
    private static (int, int, string) Describe(PetGame game) => (game.Experience.Level, Cakes(game), $"{game.Resolve<ICustomizationService>().CurrentProfile.Hat?.Id}");
    private static BaseCustomizationItemConfig Hat(PetGame game) => game.Resolve<ICustomizationService>().ActualItemsSetConfig.GetConfigsByCustomizationType(CustomizationType.Hat).First();
}
