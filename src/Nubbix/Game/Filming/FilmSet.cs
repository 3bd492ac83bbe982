using Nubbix.Game.FaceTracking;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Filming;

/// <summary>Shared state of the filming scene: the pet's face, its outfit and the camera's render texture.</summary>
public sealed class FilmSet : ICustomizationProfileProvider
{
    private readonly ICustomizationService _customization;

    public FilmSet(ICustomizationService customization) => (_customization, Leader) = (customization, new FaceLeader(Face));

    /// <summary>The render texture for the video's frames: large enough to watch on a phone, small enough to render in real time.</summary>
    public RenderTexture Picture { get; } = new(540, 960);

    public FaceSync Face { get; } = new();
    public FaceLeader Leader { get; }

    /// <summary>Overrides the current outfit while a recording is replayed.</summary>
    public CustomizationProfile? Costume { get; set; }

    public CustomizationProfile Profile => Costume ?? _customization.CurrentProfile;
}
