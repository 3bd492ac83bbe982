/*
 * Tests that saved packages survive restarts and that damaged data is backed up instead of lost.
 * Play runs one session: it loads the game, performs the given steps and fires the focus loss that
 * makes the game save. Since the sessions of a test share a folder, each one starts from what the
 * previous one wrote. Kept returns the contents of the backup files, and the complaints show what
 * was reported.
 */
using System.Text.Json.Nodes;
using Nubbix.Services.Saving;
using Nubbix.Tests.App;

namespace Nubbix.Tests.Services;

public sealed class SavingTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    private ServicesGame Start(string version = "3.7.0") => new ServicesGame(_folder.Path, version).Load();

    private void Play(Action<ServicesGame> play, string version = "3.7.0")
    {
        using var game = Start(version);
        play(game);
        // Saving hangs on this signal. If the steps throw, it is not reached and the session
        // leaves no new save.
        game.LoseFocus();
    }

    [Fact]
    public void Packages_saved_on_leaving_are_loaded_at_every_later_start()
    {
        Play(game =>
        {
            var coins = game.Saving.GetPackage("COINS", 5);
            // A package is created once per session; the second default of 99 is ignored.
            Assert.Same(coins, game.Saving.GetPackage("COINS", 99));
            game.Saving.GetPackage("NAMES", new Dictionary<string, bool> { ["Ünü"] = true });
            // Runs just before writing, so 7 is saved although the package began at 5. This is how
            // a service can update its package at the last moment.
            game.Saving.OnBeforeSave.AddListener(() => coins.Item = 7);
        });
        Play(game => Assert.Equal(7, game.Saving.GetPackage("COINS", 0).Item));
        Play(game =>
        {
            Assert.Equal(7, game.Saving.GetPackage("COINS", 0).Item);
            Assert.True(game.Saving.GetPackage("NAMES", new Dictionary<string, bool>()).Item["Ünü"]);
            Assert.Empty(game.Complaints);
        }, version: "3.8");

        // Not loaded, because the test needs just the raw text in the preferences.
        using var last = new ServicesGame(_folder.Path);
        var profile = JsonNode.Parse(last.Preferences.GetString("ProfileCache"))!;
        Assert.Equal("3.8", (string?)profile["AppVersion"]);
        Assert.True(DateTimeOffset.TryParse((string?)profile["UpdateTime"], out _));
        // A package is stored as JSON text inside a string member of the profile, so one bad
        // package need not make the whole profile unreadable.
        Assert.Equal("""{"$type":"SaveContainer<int>","Item":7}""", (string?)profile["COINS"]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("\0\u0001PNG\r\n")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("""{"COINS": "{\"$type\":""")]
    public void An_unreadable_profile_is_backed_up_and_a_new_one_is_created(string damaged)
    {
        // Ends without losing focus, so no regular save replaces the damaged text.
        using (var game = Start())
            game.Preferences.SetString("ProfileCache", damaged);

        Play(game =>
        {
            Assert.Equal(5, game.Saving.GetPackage("COINS", 5).Item);
            // An empty text counts as no profile at all: no complaint and no backup. Other damage
            // gives one of each.
            Assert.Equal(damaged == "" ? 0 : 1, game.Complaints.Count());
        });

        Assert.Equal(damaged == "" ? [] : [damaged], Kept());
        Play(game => Assert.Empty(game.Complaints));
    }

    /// <summary>
    /// The rows cover cut-off text, type names other than the expected ones, and valid JSON without
    /// a usable list. The last one shows that a single null item makes the whole package
    /// unreadable.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("""{"$type":"SaveContainer<List<string>>","Item":{"$type":"List<string>","$val""")]
    [InlineData("""{"$type":"System.Diagnostics.Process, System.Diagnostics.Process","Item":{"StartInfo":{"FileName":"sh"}}}""")]
    [InlineData("""{"$type":"SaveContainer<List<string>>","Item":{"$type":"System.Windows.Data.ObjectDataProvider","MethodName":"Start"}}""")]
    [InlineData("""{"$type":"SaveContainer<List<string>>","Item":{"$values":[{"$type":"System.IO.FileInfo"}]}}""")]
    [InlineData("42")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("""{"$type":"SaveContainer<List<string>>","Item":null}""")]
    [InlineData("""{"$type":"SaveContainer<List<string>>","Item":{"$values":["a",null]}}""")]
    public void An_unreadable_package_is_backed_up_and_only_it_is_reset(string damaged)
    {
        Play(game =>
        {
            game.Saving.GetPackage("COINS", 5);
            game.Saving.GetPackage("NAMES", new List<string> { "a" });
        });
        // Changes one member of an otherwise valid profile, so COINS must keep its 5 while NAMES
        // takes its new default.
        SaveFile.Edit(_folder.Path, profile => profile["NAMES"] = damaged);

        Play(game =>
        {
            Assert.Equal(5, game.Saving.GetPackage("COINS", 0).Item);
            Assert.Equal(["new"], game.Saving.GetPackage("NAMES", new List<string> { "new" }).Item);
            Assert.Contains("NAMES", Assert.Single(game.Complaints));
        });
        Assert.Equal([damaged], Kept());
    }

    /// <summary>
    /// The members are an array where a text is needed, a duplicate key and half of a surrogate
    /// pair. With the duplicate, the first value of 5 wins and the second is kept. Backups hold the
    /// raw JSON, including quotes and escapes.
    /// </summary>
    [Theory]
    [InlineData("""{"COINS": "{\"Item\":5}", "NAMES": [1, 2]}""", "[1, 2]")]
    [InlineData("""{"COINS": "{\"Item\":5}", "COINS": "{\"Item\":6}"}""", "\"{\\\"Item\\\":6}\"")]
    [InlineData("""{"COINS": "{\"Item\":5}", "NAMES": "\ud800"}""", "\"\\ud800\"")]
    public void An_invalid_profile_member_is_backed_up_without_affecting_the_others(string profile, string kept)
    {
        using (var game = Start())
            game.Preferences.SetString("ProfileCache", profile);
        Play(game =>
        {
            Assert.Equal(5, game.Saving.GetPackage("COINS", 0).Item);
            Assert.Single(game.Complaints);
        });
        Assert.Equal([kept], Kept());
        Play(game => Assert.Empty(game.Complaints));
    }

    [Fact]
    public void An_unserialisable_value_keeps_its_last_saved_state_and_does_not_block_the_others()
    {
        Play(game => game.Saving.GetPackage("XP", 1.5f));
        Play(game =>
        {
            // NaN cannot be written, so the 1.5 from the first session has to remain in the
            // profile.
            game.Saving.GetPackage("XP", 0f).Item = float.NaN;
            // Added before the COINS listener to show that a throwing listener stops neither the
            // next one nor the save.
            game.Saving.OnBeforeSave.AddListener(() => throw new InvalidOperationException());
            game.Saving.OnBeforeSave.AddListener(() => game.Saving.GetPackage("COINS", 0).Item = 3);
        });
        Play(game => Assert.Equal((1.5f, 3), (game.Saving.GetPackage("XP", 0f).Item, game.Saving.GetPackage("COINS", 0).Item)));
    }

    [Fact]
    public void Resetting_an_unused_package_replaces_its_text_in_the_profile_at_once()
    {
        using var game = new ServicesGame(_folder.Path).Load();
        // Puts unreadable text directly into the profile. No package object exists yet, so the
        // reset has to replace the text itself.
        game.Get<Profile>()["COINS"] = "{";
        Assert.Equal(5, game.Saving.ResetPackage("COINS", 5).Item);
        Assert.Contains("5", game.Get<Profile>()["COINS"]);
        // Now the package is in use, so the reset changes the object to 7 while the profile keeps
        // 5 until the next save.
        Assert.Equal(7, game.Saving.ResetPackage("COINS", 7).Item);
        Assert.Equal(7, game.Saving.GetPackage("COINS", 0).Item);
        Assert.Contains("5", game.Get<Profile>()["COINS"]);
    }

    [Fact]
    public void A_newer_versions_profile_is_copied_before_an_older_one_writes_over_it()
    {
        Play(game => game.Saving.GetPackage("COINS", 5), version: "4.0");
        // Runs as 3.7.0 on a 4.0 profile. The value is still read, but the newer text is copied
        // first because this session saves over it.
        Play(game => Assert.Equal(5, game.Saving.GetPackage("COINS", 0).Item));
        Assert.Equal("4.0", (string?)JsonNode.Parse(Assert.Single(Kept()))!["AppVersion"]);
    }

    [Fact]
    public void Getting_a_package_throws_before_loading_and_for_unsupported_types()
    {
        using var game = new ServicesGame(_folder.Path);
        Assert.Throws<InvalidOperationException>(() => game.Saving.GetPackage("COINS", 5));
        game.Load();
        Assert.Throws<InvalidOperationException>(() => game.Saving.GetPackage("LOG", new List<Log>()));
    }

    /// <summary>
    /// Finds the backups by name. Their order is not fixed, which does not matter while the tests
    /// expect one at most.
    /// </summary>
    private string[] Kept() => [.. Directory.GetFiles(_folder.Path, "ProfileCache*.kept-*").Select(File.ReadAllText)];
}
