using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.Audio;
using Nubbix.UI.Debug;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Registers the dance game: notes fall ever faster, and tapping them brings friends onto the floor.</summary>
public static class MusicAndDanceInstaller
{
    public static void Install(Container container)
    {
        container.AddMiniGame(MiniGameType.MusicAndDance, "Dance", () => new MusicAndDanceScene());
        container.AddSound("mistake", "sounds/signal/missed");
        container.AddSound("newDancer", "sounds/signal/new-friend", pitchSpread: 0);
        for (var step = 1; step <= 5; step++)
            container.AddSound($"success{step}", $"sounds/signal/combo-{step}", pitchSpread: 0);
        container.Value(new DebugRow("Dance", ("hearts", () => Try(FadeHearts)), ("target", () => Try(ShowTarget))));

        void Try(Func<MusicAndDanceUI, Task> show)
        {
            if (container.Resolve<Scenes>().Find(nameof(MiniGameType.MusicAndDance))?.Container is { } dance)
                dance.Resolve<Waits>().Forget(show(dance.Resolve<MusicAndDanceUI>()));
        }
    }

    private static async Task FadeHearts(MusicAndDanceUI ui)
    {
        await ui.HealthBar.Hide();
        await ui.HealthBar.Show();
    }

    /// <summary>Debug helper: shows every note target with its success and mistake animations.</summary>
    private static async Task ShowTarget(MusicAndDanceUI ui)
    {
        var target = new NoteTarget();
        ui.Node.Add(target.Template());
        foreach (var param in Enum.GetValues<NoteParams>())
        {
            await target.SetupNoteTarget(param, firstSpawn: param == NoteParams.One);
            await target.PlaySuccessAnimation();
            await target.PlayMistakeAnimation();
        }
        target.Node.Destroy();
    }
}
