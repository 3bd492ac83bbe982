using Nubbix.Services.Backend;
using Nubbix.Services.Network;
using Nubbix.Services.Saving;

namespace Nubbix.Tests.Services;

public sealed class BackendTests
{
    /// <summary>On a slow line the answer to an earlier save may come last, and nobody knows which one the server keeps.</summary>
    [Fact]
    public void Whichever_save_arrives_last_the_player_isnt_asked_about_his_own()
    {
        using var folder = new TemporaryFolder();
        using var game = new PlayersGame(folder.Path).Load();
        var web = new SlowWeb();
        game.Preferences.SetString("BackendAuthToken", "known");
        var backend = game.Host.Game.Container.Create<BackendProvider>(new ServiceAddresses { Backend = "there" }, new LocalAccount(folder.Path, new Log()), web);
        game.Host.Do(() => _ = backend.KeepLocal(null));
        game.Host.Run(1);
        game.Host.Do(() => _ = backend.KeepLocal(null));
        var saves = web.Sent.Select(sent => new SavedProfile(sent.Body)).ToArray();
        Assert.NotEqual(saves[0].Stamp, saves[1].Stamp);

        foreach (var (_, answer) in web.Sent.AsEnumerable().Reverse())
        {
            game.Host.Do(() => answer.SetResult(new WebAnswer(200, [])));
            game.Host.Step();
        }
        Assert.All(saves, save => Assert.True(backend.IsKnown(save)));

        // then the line is gone, and he looks in many times
        for (var i = 0; i < 60; i++)
        {
            game.Host.Do(() => _ = backend.KeepLocal(null));
            web.Sent[^1].Answer.SetResult(WebAnswer.None);
            game.Host.Run(1, frame: 0.5f);
        }
        Assert.True(backend.IsKnown(saves[1]));
    }

    private sealed class SlowWeb : IWeb
    {
        public List<(string Body, TaskCompletionSource<WebAnswer> Answer)> Sent { get; } = [];

        public Task<WebAnswer> Send(string address, Lifetime owner, string? json = null, double seconds = 10, int mostBytes = 1_000_000, string authorization = "")
        {
            Sent.Add((json!, new()));
            return Sent[^1].Answer.Task;
        }

        public void Finish(double mostSeconds) { }
    }
}
