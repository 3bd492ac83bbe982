namespace Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly List<LogEntry> _entries = [];
    private readonly Log _log = new();

    public PreferencesTests() => _log.Written += _entries.Add;

    public void Dispose() => _folder.Dispose();

    private void Use(Action<Preferences, DataFolder> use)
    {
        using var folder = DataFolder.Open(_folder.Path, _log);
        using var preferences = new Preferences(folder, new AppEvents(_log));
        use(preferences, folder);
    }

    [Fact]
    public void Only_the_newest_copies_of_a_text_are_kept()
    {
        Use((_, folder) =>
        {
            for (var i = 1; i <= 12; i++)
            {
                folder.Keep("pet", $"{i}");
                folder.DropOldCopies("pet", 3);
            }
            folder.Keep("pet-name", "another text");
        });
        Assert.Equal(["10", "11", "12"], Directory.GetFiles(_folder.Path, "pet.kept-*").Select(File.ReadAllText).Order());
        Assert.Single(Directory.GetFiles(_folder.Path, "pet-name.kept-*"));
    }

    [Fact]
    public void No_copy_replaces_another_if_the_folders_path_has_a_doubled_separator()
    {
        using var folder = DataFolder.Open($"{Path.GetDirectoryName(_folder.Path)}//{Path.GetFileName(_folder.Path)}", _log);
        folder.Keep("pet", "1");
        folder.Keep("pet", "2");
        Assert.Equal(["1", "2"], new[] { "pet.kept-1", "pet.kept-2" }.Select(name => File.ReadAllText(_folder[name])));
    }

    [Fact]
    public void Values_persist_across_sessions()
    {
        Use((preferences, _) =>
        {
            preferences.SetInt("coins", int.MinValue);
            preferences.SetFloat("volume", 0.1f);
            preferences.SetString("name", "Ünü \"x\"\n");
            preferences.SetInt("gone", 1);
            preferences.Delete("gone");
        });
        Use((preferences, _) =>
        {
            Assert.Equal((int.MinValue, 0.1f, "Ünü \"x\"\n"), (preferences.GetInt("coins"), preferences.GetFloat("volume"), preferences.GetString("name")));
            Assert.False(preferences.Has("gone"));
            Assert.Equal(7, preferences.GetInt("name", 7));
        });
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"coins\": 5")]
    [InlineData("[1, 2]")]
    [InlineData("\0\u0001\u0002 binary")]
    public void An_unreadable_file_is_kept_and_its_backup_is_loaded(string damaged)
    {
        Use((preferences, _) => preferences.SetInt("coins", 1));
        Use((preferences, _) => preferences.SetInt("coins", 2));
        File.WriteAllText(_folder["preferences.json"], damaged);

        Use((preferences, _) =>
        {
            Assert.Equal(1, preferences.GetInt("coins"));
            preferences.SetInt("coins", 3);
        });

        Use((preferences, _) => Assert.Equal(3, preferences.GetInt("coins")));
        Assert.Equal(damaged, File.ReadAllText(_folder["preferences.json.kept-1"]));
        Assert.Single(_entries, entry => entry.Text.Contains("preferences.json.kept-1"));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 3)]
    public void A_value_that_changed_on_the_disk_is_detected_by_the_checksum(bool hasChecksum, int coins)
    {
        Use((preferences, _) => preferences.SetInt("coins", 1));
        Use((preferences, _) => preferences.SetInt("coins", 2));
        var changed = File.ReadAllText(_folder["preferences.json"]).Replace("\"coins\": 2", "\"coins\": 3", StringComparison.Ordinal);
        File.WriteAllText(_folder["preferences.json"], hasChecksum ? changed : changed.Replace("Checksum", "a note", StringComparison.Ordinal));
        Use((preferences, _) => Assert.Equal(coins, preferences.GetInt("coins")));
    }

    [Theory]
    [InlineData("""{"coins": 1, "name": "x", "coins": 2}""", 1, "2")]
    [InlineData("""{"coins": [1, 2], "name": "x"}""", 7, "[1, 2]")]
    [InlineData("""{"coins": "many", "name": "x"}""", 7, "\"many\"")]
    [InlineData("""{"coins": "\ud800", "name": "x"}""", 7, "\"\\ud800\"")]
    public void An_unusable_value_is_backed_up_and_does_not_affect_the_others(string text, int coins, string kept)
    {
        File.WriteAllText(_folder["preferences.json"], text);
        Use((preferences, _) =>
        {
            Assert.Equal((coins, "x"), (preferences.GetInt("coins", 7), preferences.GetString("name")));
            preferences.SetInt("coins", 3);
        });
        Use((preferences, _) => Assert.Equal((3, "x"), (preferences.GetInt("coins"), preferences.GetString("name"))));
        Assert.Equal(kept, File.ReadAllText(_folder["coins.kept-1"]));
        Assert.Contains("coins", Assert.Single(_entries).Text);
    }

    [Fact]
    public void A_file_that_another_program_has_locked_is_never_replaced()
    {
        Use((preferences, _) => preferences.SetInt("coins", 1));
        Use((preferences, _) => preferences.SetInt("coins", 2));
        var files = Directory.GetFiles(_folder.Path).Order().ToArray();
        using (new FileStream(_folder["preferences.json"], FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Use((preferences, folder) =>
            {
                Assert.Equal((FileSource.Unopened, 7), (preferences.Source, preferences.GetInt("coins", 7)));
                Assert.False(folder.IsWritable);
                preferences.SetInt("coins", 3);
            });
        }
        Assert.Equal(files, Directory.GetFiles(_folder.Path).Order());
        Use((preferences, folder) => Assert.Equal((2, true), (preferences.GetInt("coins"), folder.IsWritable)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_file_that_another_program_puts_in_place_during_play_is_kept(bool hadFile)
    {
        if (hadFile)
            Use((preferences, _) => preferences.SetInt("coins", 1));
        Use((preferences, folder) =>
        {
            File.WriteAllText(_folder["preferences.json"], "another computer's");
            for (var coins = 2; coins <= 4; coins++)
            {
                preferences.SetInt("coins", coins);
                preferences.Flush();
                folder.Finish();
            }
        });
        Use((preferences, _) => Assert.Equal(4, preferences.GetInt("coins")));
        var kept = Assert.Single(Directory.GetFiles(_folder.Path, "*.kept-*"));
        Assert.Equal("another computer's", File.ReadAllText(kept));
        Assert.Contains(Path.GetFileName(kept), Assert.Single(_entries).Text);
    }

    [Fact]
    public void A_folder_that_is_deleted_during_play_is_made_and_locked_again()
    {
        Use((preferences, folder) =>
        {
            preferences.SetInt("coins", 1);
            preferences.Flush();
            folder.Finish();
            Directory.Delete(_folder.Path, recursive: true);
            preferences.SetInt("coins", 2);
            preferences.Flush();
            folder.Finish();
            Assert.Throws<FolderInUseException>(() => DataFolder.Open(_folder.Path, _log));
        });
        Use((preferences, _) => Assert.Equal(2, preferences.GetInt("coins")));
    }

    [Fact]
    public void Nothing_is_saved_until_a_damaged_value_has_been_copied()
    {
        const string damaged = """{"coins": [1, 2]}""";
        File.WriteAllText(_folder["preferences.json"], damaged);
        // a directory at this path makes the copy fail, as on a full disk
        var obstacle = Directory.CreateDirectory(_folder["coins.kept-1.new"]);
        Use((preferences, folder) =>
        {
            preferences.SetInt("coins", 3);
            preferences.Flush();
            folder.Finish();
            Assert.Equal((damaged, false), (File.ReadAllText(_folder["preferences.json"]), folder.IsWritable));
            obstacle.Delete();
        });
        Assert.Equal("[1, 2]", File.ReadAllText(_folder["coins.kept-1"]));
        Use((preferences, _) => Assert.Equal(3, preferences.GetInt("coins")));
    }

    /// <summary>Write order matters if the game is killed: the saved profile must not contain the goods of a purchase that the store's file hasn't recorded yet.</summary>
    [Fact]
    public void Files_reach_the_disk_in_the_order_in_which_they_were_written()
    {
        using var folder = DataFolder.Open(_folder.Path, _log);
        folder.Write("what keeps the disk busy meanwhile", new string('x', 20_000_000));
        folder.Write("profile", "no goods");
        folder.Write("store", new string('x', 2_000_000));
        folder.Write("profile", "goods");
        folder.Finish();
        Assert.Equal("goods", File.ReadAllText(_folder["profile"]));
        Assert.True(File.GetLastWriteTimeUtc(_folder["profile"]) >= File.GetLastWriteTimeUtc(_folder["store"]));
    }

    [Fact]
    public void One_game_per_folder()
    {
        Use((_, _) => Assert.Throws<FolderInUseException>(() => DataFolder.Open(_folder.Path, _log)));
        Use((_, folder) => Assert.True(folder.IsWritable));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_reported_and_the_game_continues()
    {
        // a file in place of the folder makes writing fail even for root
        File.WriteAllText(_folder["taken"], "");
        using var folder = DataFolder.Open(_folder["taken"], _log);
        using var preferences = new Preferences(folder, new AppEvents(_log));

        preferences.SetInt("coins", 5);
        preferences.Flush();
        folder.Finish();

        Assert.Equal(5, preferences.GetInt("coins"));
        Assert.False(folder.IsWritable);
        Assert.Contains(_entries, entry => entry.Level == LogLevel.Error);
    }

    /// <summary>
    /// A directory in place of the lock makes locking fail even for root, and a link to itself in place of the folder also makes reading fail. In the first case there
    /// is a backup, which is loaded.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_folder_that_becomes_writable_during_play_is_locked_and_saved_to(bool isReadable)
    {
        var path = _folder["data"];
        if (isReadable)
        {
            Directory.CreateDirectory(Path.Combine(path, "lock"));
            File.WriteAllText(Path.Combine(path, "preferences.json.last"), """{ "coins": 4 }""");
        }
        else
            File.CreateSymbolicLink(path, path);
        using (var folder = DataFolder.Open(path, _log))
        using (var preferences = new Preferences(folder, new AppEvents(_log)))
        {
            Assert.Equal((isReadable ? 4 : 0, isReadable ? FileSource.Backup : FileSource.Unopened), (preferences.GetInt("coins"), preferences.Source));
            preferences.SetInt("coins", 5);
            preferences.Flush();
            folder.Finish();
            Assert.False(folder.IsWritable);
            if (isReadable)
                Directory.Delete(Path.Combine(path, "lock"));
            else
                File.Delete(path);
            preferences.Flush();
            folder.Finish();
            Assert.True(folder.IsWritable);
            Assert.NotEqual(FileSource.Unopened, preferences.Source);
            Assert.Throws<FolderInUseException>(() => DataFolder.Open(path, _log));
        }
        using var next = DataFolder.Open(path, _log);
        Assert.Equal(5, new Preferences(next, new AppEvents(_log)).GetInt("coins"));
    }

    /// <summary>A link to itself stands for a folder that can't be entered, and a link to nothing for a disk that isn't plugged in.</summary>
    [Theory]
    [InlineData("data", FileSource.Unopened)]
    [InlineData("disk", FileSource.Current)]
    public void A_file_in_a_folder_that_is_only_reached_during_play_is_not_replaced(string target, FileSource atStart)
    {
        const string old = """{ "coins": 7 }""";
        var path = _folder["data"];
        File.CreateSymbolicLink(path, _folder[target]);
        using (var folder = DataFolder.Open(path, _log))
        using (var preferences = new Preferences(folder, new AppEvents(_log)))
        {
            preferences.SetInt("coins", 5);
            preferences.Flush();
            folder.Finish();
            Assert.Equal(atStart, preferences.Source);

            File.Delete(path);
            Directory.CreateDirectory(path);
            File.WriteAllText(Path.Combine(path, "preferences.json"), old);
            preferences.Flush();
            folder.Finish();
            Assert.Equal((FileSource.Unopened, false), (preferences.Source, folder.IsWritable));
            Assert.Contains("preferences.json couldn't be reached at the start", _entries[^1].Text);
        }
        Assert.Equal(["lock", "preferences.json"], Directory.GetFiles(path).Select(Path.GetFileName).Order());
        Assert.Equal(old, File.ReadAllText(Path.Combine(path, "preferences.json")));
    }
}
