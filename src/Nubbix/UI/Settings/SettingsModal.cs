using System.Numerics;
using Nubbix.Services.Settings;

namespace Nubbix.UI;

/// <summary>What the player can switch on and off.</summary>
public sealed class SettingsModal : DefaultModal
{
    [Inject] private readonly ISettingsService _settingsService = null!;

    public required ToggleButton ToggleMusicButton { get; init; }
    public required ToggleButton ToggleFXButton { get; init; }

    public static RectNode Template(Container container)
    {
        var content = container.Resolve<Content>();
        var (music, effects) = (Toggle("Music", "settings/music", "music", Look.Mood, -110), Toggle("Sounds", "settings/sounds", "sound", Look.Water, 110));
        return new SettingsModal { ToggleMusicButton = music.Get<ToggleButton>()!, ToggleFXButton = effects.Get<ToggleButton>()! }
            .Build("settings/title", new Vector2(560, 400), hasCross: true, music, effects);

        RectNode Toggle(string name, string key, string icon, Color color, float x)
        {
            var (on, off) = (content.Load<Sprite>($"pictures/icons/{icon}-on"), content.Load<Sprite>($"pictures/icons/{icon}-off"));
            var face = new Surface { Color = color, Radius = 44 };
            var sign = new Image { Sprite = on, KeepsAspect = true };
            var text = Caption.Template(key, new Label { Size = 30, Color = Look.Ink });
            text.AnchoredPosition = new Vector2(0, -82);
            return new RectNode(name, new Button(), new ToggleButton { SpriteTarget = sign, OnStateSprite = on, OffStateSprite = off, Face = face, OnColor = color, OffColor = Look.Off, IsOnByDefault = true },
                new RectNode("Face", face, new RectNode("Sign", sign) { SizeDelta = new Vector2(84) }) { SizeDelta = new Vector2(144), AnchoredPosition = new Vector2(0, 20) },
                text)
                { SizeDelta = new Vector2(160, 200), AnchoredPosition = new Vector2(x, -40) };
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        ToggleMusicButton.SetState(_settingsService.GetMusicStatus());
        ToggleFXButton.SetState(_settingsService.GetSFXStatus());
        ToggleMusicButton.AddListener(_settingsService.SetMusicStatus);
        ToggleFXButton.AddListener(_settingsService.SetSFXStatus);
    }
}
