using System.Numerics;

namespace Nubbix.UI.Filming;

/// <summary>Asks the player to confirm discarding an unsaved film.</summary>
public sealed class DiscardRecordingModal : DefaultModal
{
    private readonly TaskCompletionSource<bool> _completionSource = new();

    public required Button YesButton { get; init; }

    public static RectNode Template()
    {
        var (no, yes) = (TextButton.Template("No", "film/keep", Look.Energy).In(130, -90), TextButton.Template("Yes", "film/discard", Look.Food).In(-130, -90));
        var modal = new DiscardRecordingModal { YesButton = yes.Get<Button>()! };
        modal.AddCloseButton(no.Get<Button>()!);
        return modal.BuildHeld(Peek.Puzzled, "film/discard-title", new Vector2(580, 380), hasCross: true, BodyText("film/discard-story", new Vector2(480, 80), 20), yes, no);
    }

    /// <summary>Completes with true if the player discards the film.</summary>
    public Task<bool> GetResult() => _completionSource.Task;

    protected override void OnStart()
    {
        base.OnStart();
        YesButton.Clicked += () =>
        {
            _completionSource.TrySetResult(true);
            base.HandleCloseButtonClick();
        };
    }

    protected override void HandleCloseButtonClick()
    {
        _completionSource.TrySetResult(false);
        base.HandleCloseButtonClick();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _completionSource.TrySetResult(false);
    }
}

/// <summary>Reports an unexpected result of encoding or saving a film.</summary>
public sealed class FilmNewsModal : DefaultModal
{
    public static Action<Container> About(string key) => scope => scope.Value(new News(key));

    public static RectNode Template(Container scope)
    {
        var key = scope.Resolve<News>().Key;
        var playOn = TextButton.Template("Play on", "film/understood", Look.Energy).In(0, -130);
        var modal = new FilmNewsModal();
        modal.AddCloseButton(playOn.Get<Button>()!);
        return modal.BuildHeld(Peek.Puzzled, key, new Vector2(600, 460), hasCross: false, BodyText($"{key}-story", new Vector2(500, 160), 30), playOn);
    }

    private sealed record News(string Key);
}
