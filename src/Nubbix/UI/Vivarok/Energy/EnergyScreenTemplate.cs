/*
 * Builds the node tree of the sleep screen and connects it to EnergyScreen, which holds the
 * behaviour. Build creates the parts first, because the screen's required properties take
 * components from them, and then puts the screen and those same parts under one node. The finished
 * screen is also handed to the activation listeners and the tutorial managers. The other methods
 * only lay out single parts, sharing AtBottom and Covering for their placement.
 */
using System.Numerics;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Audio;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

public static class EnergyScreenTemplate
{
    /// <summary>
    /// Used opaque under the vignette shader for the night, and at 0.6 alpha behind the clock
    /// during a time skip.
    /// </summary>
    private static readonly Color NightColor = Color.Hex("120E38");

    /// <summary>A vignette that is darkest far from the pet.</summary>
    private static readonly Shader Dark = new("night", """
        void paint(inout vec4 color)
        {
            color *= 0.15 + 0.85 * smoothstep(0.15, 0.75, length((uv - vec2(0.5, 0.62)) * vec2(0.75, 1.0)));
        }
        """);

    public static RectNode Build(Container container)
    {
        // The ids "lightOn" and "lightOff" must match the sound source ids that LightSwitch gives
        // its ToggleButton.
        container.AddSound("lightOn", "sounds/room/light-on");
        container.AddSound("lightOff", "sounds/room/light-off");
        container.AddSound("rewind", "sounds/room/rewind", pitchSpread: 0);
        var content = container.Resolve<Content>();
        // Matches CareHeader.Setup, which puts the need gauges in the header under the same
        // condition. The decorations then hang 150 lower, so the first star moves from -170 to
        // -320.
        var hasGaugesAbove = !container.Resolve<IRemoteConfigService>().GetValue("useBottomTabbar").BoolValue;
        var (night, pointer, rewind) = (Night(hasGaugesAbove ? 150 : 0), HelpingHand.Template(), new Rewind());
        var (light, skip, dream) = (LightSwitch(content), SkipButton(container), DreamCloud());
        // Takes the same place as the skip button. EnergyScreen hides it once the pet has fallen
        // asleep, before it shows that button.
        var needFirst = AtBottom(NeedFirstButton.Template(), 204, 84);
        var screen = new EnergyScreen
        {
            LightSwitcher = light.Get<ToggleButton>()!, RewindImage = rewind, Pointer = pointer.Get<HelpingHand>()!,
            OnSwitchPressButton = skip.Get<TimeSkipButton>()!, DreamBubbles = dream.Get<TimeSkipButton>()!,
            Night = night.Get<UiAnimationTrigger>()!, NeedFirst = needFirst.Get<NeedFirstButton>()!,
        };
        EnergyActivationListenerInstaller.Install(container, screen);

        var node = new RectNode("Energy", screen, new CanvasGroup(), night, light, needFirst, pointer, skip, dream, FlyingTime(rewind)).Stretch();
        // The sleeping lesson's manager is created only while its step is still open.
        if (!container.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.Sleeping))
            container.Single<SleepingTutorialManager>([screen]);
        container.AddLesson<TimeSkipManager>(TutorialStep.TimeSkip, node, arguments: [screen]);
        return node;
    }

    private static RectNode LightSwitch(Content content)
    {
        var (on, off) = (content.Load<Sprite>("pictures/things/light-on"), content.Load<Sprite>("pictures/things/light-off"));
        var bulb = new Image { Sprite = on, KeepsAspect = true };
        return AtBottom(new RectNode("Light", new Button(),
            new ToggleButton { SpriteTarget = bulb, OnStateSprite = on, OffStateSprite = off, IsOnByDefault = true, OnSoundSourceId = "lightOn", OffSoundSourceId = "lightOff" },
            new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 48 },
            new RectNode("Bulb", bulb) { SizeDelta = new Vector2(88) }, new InstantTimeskipIcon().Template()) { SizeDelta = new Vector2(120) }, 0, 84);
    }

    private static RectNode SkipButton(Container container)
    {
        // The same mark is both a child of the button and its AdsImage, so the TimeSkipButton
        // works on the mark that is displayed.
        var ads = VideoMark.Template();
        var button = TextButton.Template("Skip", "energy/skip", Look.Level, new CanvasGroup(), new TimeSkipButton { AdsImage = ads }, ads);
        button.Get<PTextLocalization>()!.Tokens = new { minutes = container.Resolve<IRemoteConfigService>().GetValue("timeskipMinutes").DoubleValue };
        return AtBottom(button, 204, 84);
    }

    /// <summary>
    /// Builds the alternative to the skip button. Both carry a TimeSkipButton, so EnergyScreen
    /// handles them alike and shows the one that "dreamCloud" selects.
    /// </summary>
    private static RectNode DreamCloud()
    {
        var ads = VideoMark.Template();
        var moon = Thing.Template("moon", 84);
        return AtBottom(new RectNode("Dream", new Button(), new ButtonSound(), new CanvasGroup(), new TimeSkipButton { AdsImage = ads },
            new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 70 }, moon, ads) { SizeDelta = new Vector2(220, 140) }, 210, 660);
    }

    /// <summary>Builds the night overlay: darkness, and decorations that hang from the top around the header's egg counter, or lower by drop.</summary>
    private static RectNode Night(float drop) =>
        new RectNode("Night", new UiAnimationTrigger(),
            Covering("Dark", new CanvasGroup(), new ComponentFadeAnimation { ToAlpha = 0.7f, Duration = 0.5f, Ease = Ease.OutQuad }, new Image { Color = NightColor, Material = new Material(Dark) }),
            Hanging("star", 84, -26, -170 - drop, 0), Hanging("star", 52, 84, -60 - drop, 0.1f), Hanging("star", 104, 176, -92 - drop, 0.05f),
            Hanging("star", 58, 250, -178 - drop, 0.2f)).Stretch();

    /// <summary>
    /// Hangs a picture on a thread, with x measured from the middle and y from the top edge. The
    /// thread is 400 long and centred 200 + size / 3 above the picture's centre, so for size 84 it
    /// runs from 28 to 428 above it and its lower end overlaps the picture, whose top is at 42. The
    /// entry starts 420 higher, and different delays keep the stars from dropping all at once.
    /// </summary>
    private static RectNode Hanging(string picture, float size, float x, float y, float delay) =>
        new(picture, new ComponentOffsetAnimation { FromOffset = new Vector3(0, 420, 0), Duration = 0.6f, Delay = delay },
            new RectNode("Thread", new Image { Color = Look.Panel.WithAlpha(0.4f) }).Sized(3, 400).In(0, 200 + size / 3), Thing.Template(picture, size))
            { Anchor = new Vector2(0.5f, 1), AnchoredPosition = new Vector2(x, y), SizeDelta = new Vector2(size) };

    /// <summary>
    /// Takes the Rewind from Build instead of creating one, because EnergyScreen must play the same
    /// instance that sits in this node. The clock pulses from 0.9 scale and back for as long as the
    /// overlay runs.
    /// </summary>
    private static RectNode FlyingTime(Rewind rewind)
    {
        var clock = Thing.Template("clock", 300);
        clock.Add(new ComponentScaleAnimation { FromScale = new Vector3(0.9f), Duration = 0.3f, Loops = int.MaxValue, IsBackAndForth = true, Ease = Ease.InOutSine });
        return Covering("Rewind", rewind, new CanvasGroup(), new Image { Color = NightColor.WithAlpha(0.6f), IsTouchable = true }, clock);
    }

    /// <summary>Creates an overlay larger than this screen, to also cover the bottom panel's area and the slide transition.</summary>
    private static RectNode Covering(string name, params ReadOnlySpan<IPart> parts) => new RectNode(name, parts).Stretch(bottom: -200, top: -60);

    /// <summary>
    /// Overwrites the node's anchor and position and returns the same node, so it can wrap a
    /// template call. Here x counts from the middle and y from the bottom edge: 204, 84 is right of
    /// the centre and 84 up.
    /// </summary>
    private static RectNode AtBottom(RectNode node, float x, float y)
    {
        (node.Anchor, node.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(x, y));
        return node;
    }
}
