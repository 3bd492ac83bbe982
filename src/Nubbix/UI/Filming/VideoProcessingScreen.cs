using System.Numerics;
using Nubbix.Game.Filming;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Filming;

/// <summary>Shown while a recording is turned into a video file: a film strip fills with thumbnails to show the progress, and the pet acts as director.</summary>
public sealed class VideoProcessingScreen : QueueScreen, ICustomizationProfileProvider
{
    private const int Frames = 5, Reduction = 3;
    private const float FrameWidth = 116, FrameHeight = 96, FadeTime = 0.25f;

    /// <summary>
    /// Height of the area cropped for a thumbnail, as a fraction of the film's height. The area spans the film's full width and has the thumbnail's aspect ratio.
    /// </summary>
    private const float HeightOfFace = FrameHeight / FrameWidth * 540 / 960;

    private static readonly HatConfig Beret = new("beret") { PrefabReference = "models/props/beret" };

    private readonly CancellationTokenSource _end = new();
    private readonly Clapper _clapper = new();
    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private readonly RawImage[] _pictures = [.. Enumerable.Range(0, Frames).Select(_ => new RawImage { Color = Color.Clear, IsTouchable = false })];
    private readonly Label _percent = new() { Text = "0%", Size = 40, Color = Color.White, Outline = Look.Level.Shade(2.6f) };
    private int _shown;

    [Inject] private readonly FilmSet _set = null!;
    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public required RectNode Cross { get; init; }

    /// <summary>The pet's outfit as director: what it is wearing now, with a beret.</summary>
    public CustomizationProfile Profile => _customization.CurrentProfile with { Hat = Beret };

    /// <summary>Cancelled when the player presses the close button.</summary>
    public CancellationToken Cancellation => _end.Token;

    public static RectNode Template()
    {
        var screen = new VideoProcessingScreen { Cross = RoundButton.Template("Cancel", "close", new BackButton()).On(654, 74) };
        var title = Caption.Template("film/coming", new Label { Size = 54, Color = Color.White, Outline = Look.Level.Shade(2.6f), Fits = true }).Sized(660, 80).On(360, 1180);
        return new RectNode("Film making", screen, screen._group, new RectNode("Stage", Theatre.Picture(Camera.Screen, isOpen: true, boards: 800, tie: 660)).Stretch(),
            Director.Template(screen, screen._clapper).On(360, 560), screen.Strip().On(360, 1040), title, screen.Cross).Stretch();
    }

    public override void OnAppear(Action? onComplete) => _tweens.Fade(_group, 1, FadeTime).OnDone(() => onComplete?.Invoke());

    public override void OnDisappear(Action? onComplete)
    {
        _group.IsInteractable = false;
        _tweens.Kill(_group);
        _tweens.Fade(_group, 0, FadeTime).OnDone(() => onComplete?.Invoke());
    }

    /// <summary>Shows the progress, from 0 to 1.</summary>
    public void SetProgress(float progress)
    {
        _percent.Text = $"{(int)(progress * 100)}%";
        var frame = Math.Min(Frames - 1, (int)(progress * Frames));
        _percent.Rect.AnchoredPosition = PlaceOf(frame);
        while (_shown <= frame)
        {
            Waits.Forget(Fill(_pictures[_shown++]));
            _clapper.Snap();
        }
    }

    protected override void OnStart() => Cross.Get<Button>()!.Clicked += _end.Cancel;

    /// <summary>Fills a thumbnail with the frame that is being rendered.</summary>
    private async Task Fill(RawImage frame)
    {
        frame.Texture = new Texture(_set.Picture.Width, _set.Picture.Height, await _set.Picture.ReadPixelsAsync()).Shrunk(Reduction);
        frame.Color = Color.White;
        frame.Node.Scale = new Vector3(0.7f);
        _ = _tweens.ScaleTo(frame.Node, 1, FadeTime).Ease(Ease.OutBack);
    }

    private RectNode Strip()
    {
        var strip = new RectNode("Strip", new Surface { Color = Color.Hex("3C2F6B"), Radius = 26, HasShine = false }).Sized(660, 168);
        for (var i = 0; i < Frames; i++)
        {
            var place = PlaceOf(i);
            strip.Add(new RectNode("Frame", new Image { Color = Color.Hex("5A4A94"), Radius = 12 }).Sized(FrameWidth, FrameHeight).In(place.X, place.Y));
            // crop to the pet's face
            _pictures[i].Region = new Vector4(0, 0.24f, 1, HeightOfFace);
            strip.Add(new RectNode("Picture", _pictures[i]).Sized(FrameWidth, FrameHeight).In(place.X, place.Y));
            for (var hole = 0; hole < 4; hole++)
            {
                foreach (var y in new[] { -65, 65 })
                    strip.Add(new RectNode("Hole", new Image { Color = Color.Hex("D9CCFF"), Radius = 5 }).Sized(16, 12).In(place.X - 48 + 32 * hole, y));
            }
        }
        strip.Add(new RectNode("Percent", _percent).Sized(FrameWidth, 60).In(PlaceOf(0).X, 0));
        return strip;
    }

    private static Vector2 PlaceOf(int frame) => new(128 * (frame - 2), 0);
}
