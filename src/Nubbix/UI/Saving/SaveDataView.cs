/*
 * Turns a saved profile into a card with its time, level, egg count and number of customization
 * entries, plus a pet wearing the saved outfit. The constructor reads the card's figures once,
 * while the outfit is read from the save again whenever the pet's profile is requested. The user
 * of a view places Card and Pet in separate trees, listens to Button, and calls SetActiveState to
 * switch card and pet between the regular and the selected look.
 */
using System.Globalization;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Saving;

namespace Nubbix.UI.Saving;

/// <summary>View of one save: a summary card and the save's pet. The pets of all cards are rendered in one shared 3D scene.</summary>
internal sealed class SaveDataView
{
    private const float Width = 328, Height = 562;

    /// <summary>
    /// The frame and the tick box take Face and Lip from the same tuple, so they always match; only
    /// the ground behind the pet uses the third colour.
    /// </summary>
    private static readonly (Color Face, Color Lip, Color Ground) Selected = (Look.Energy, Look.Energy.Shade(), Color.Hex("DDF3CE")), Regular = (Look.Panel, Look.PanelLip, Color.Hex("EDE6F7"));
    private static readonly AnimationClip<Dial> Cheering = new("Cheering", 1.6f, (pose, time) =>
    {
        (pose[Dial.Smile], pose[Dial.MouthOpen], pose[Dial.CheeksUp], pose[Dial.Brows]) = (1, 0.6f, 0.7f, 0.7f);
        pose[Dial.FeelersUp] = 0.8f;
        // Sways between 0 and 0.3 around 0.15: 0.3 at time 0.4, 0 at time 1.2. One sine period
        // equals the clip's length of 1.6, so the loop restarts without a jump. Change both
        // numbers together.
        pose[Dial.LeanLeft] = 0.15f + 0.15f * MathF.Sin(time * MathF.Tau / 1.6f);
    }) { Loops = true };

    /// <summary>
    /// The pose ignores time, so this clip holds one still expression.
    /// </summary>
    private static readonly AnimationClip<Dial> Waiting = new("Waiting", 1, (pose, _) => (pose[Dial.Smile], pose[Dial.MouthOpen], pose[Dial.Brows]) = (0.8f, 0.2f, 0.5f)) { Loops = true };

    private readonly Surface _frame = new() { Radius = 46, HasShine = false };
    private readonly Image _ground = new() { Radius = 32 };
    private readonly Surface _box = new() { Radius = 36, HasShine = false };
    private readonly RectNode _check = Icon.Template("check", Color.White, 48).In(0, 2);
    /// <summary>
    /// A hole of 30 in a disc of 44 leaves a band 7 units wide. It takes the tick's place while the
    /// card isn't selected.
    /// </summary>
    private readonly RectNode _ring = new RectNode("Ring", new Image { Color = Look.Track, Radius = 22 },
        new RectNode("Hole", new Image { Color = Look.Panel, Radius = 15 }).Sized(30, 30)).Sized(44, 44).In(0, 1);

    public SaveDataView(string titleKey, SavedProfile save, DateTimeOffset time, TypedJson json, ICustomizationService customization)
    {
        // Starts with the same clip that SetActiveState(false) would play, so the pet fits the
        // card's initial look even if it isn't running yet.
        Pet = new StagePet(Waiting, new SavedClothes(save, json, customization));
        // Null records and negative counts add nothing: counts of 3, -1 and a null record give 3.
        // A save without the list gives 0.
        var eggs = save.Read<List<LootBoxRecord>>(json, "LootBox_Service/LootBoxRecord", []).Sum(eggs => Math.Max(0L, eggs?.Count ?? 0));
        var level = new RectNode("Level", new Surface { Color = Look.Level, Radius = 22 },
            Text($"{save.Read(json, "EXPERIENCE/LEVEL", 0)}", 34, Color.White, Look.Level.Shade(2)).In(0, 2)).Sized(80, 60);
        var place = Caption.Template(titleKey, new Label { Size = 30, Color = Look.Ink, Fits = true }).Sized(292, 44);
        // Positions are centres measured from the card's top left corner. The tick box is 72 high
        // and centred at y 8, so it deliberately sticks out 28 units above the card.
        Card = new RectNode(titleKey, _frame, Button, new ButtonSound(),
            new RectNode("Panel", new Surface { Color = Look.Panel, Lip = Look.Panel, Radius = 38, HasShine = false, HasShadow = false }).Stretch(10, 12, 10, 10),
            At(new RectNode("Ground", _ground).Sized(292, 356), 164, 196),
            At(place, 164, 414), At(Text(time.ToString("dd.MM.yyyy  HH:mm", CultureInfo.InvariantCulture), 24, Pieces.Soft, font: Font.Body), 164, 450),
            At(level, 70, 504),
            At(Icon.Template("egg", Look.Mood, 42), 146, 504), At(Figure(eggs), 188, 505),
            At(Icon.Template("hat", Look.Level, 44), 236, 502), At(Figure(save.Read<Dictionary<string, string>>(json, "CUSTOMIZATION_PROFILE", []).Count), 282, 505),
            At(new RectNode("Box", _box, _check, _ring).Sized(72, 72), 294, 8)).Sized(Width, Height);
        // Gives the frame, ground and box their first colours and hides the tick; none of them has
        // these set before.
        SetActiveState(false);
    }

    public RectNode Card { get; }
    public StagePet Pet { get; }
    public Button Button { get; } = new();

    public void SetActiveState(bool isActive)
    {
        (_frame.Color, _frame.Lip, _ground.Color) = isActive ? Selected : Regular;
        (_box.Color, _box.Lip, _) = isActive ? Selected : Regular;
        (_check.IsActive, _ring.IsActive) = (isActive, !isActive);
        // A pet that isn't running keeps its current clip; only the card's look changes then.
        if (Pet.IsRunning)
            Pet.Play(isActive ? Cheering : Waiting);
    }

    /// <summary>Positions a node relative to the card's top left corner, y down.</summary>
    private static RectNode At(RectNode node, float x, float y) => node.In(x - Width / 2, Height / 2 - y);

    /// <summary>
    /// The narrow box with Fits keeps a long number from running into the neighbouring icon or
    /// figure.
    /// </summary>
    private static RectNode Figure(long count) => new RectNode("Figure", new Label { Text = $"{count}", Size = 34, Color = Look.Ink, Fits = true }).Sized(44, 51);

    /// <summary>
    /// The node is as wide as the card, so a text placed off the centre has a box reaching past the
    /// card's edge. The height follows the font size: 34 gives 51.
    /// </summary>
    private static RectNode Text(string text, float size, Color color, Color? outline = null, Font font = Font.Heading) =>
        new RectNode("Text", new Label { Text = text, Size = size, Color = color, Outline = outline, Font = font }).Sized(Width, size * 1.5f);

    /// <summary>The outfit stored in a save, without items that this version doesn't know.</summary>
    private sealed class SavedClothes(SavedProfile save, TypedJson json, ICustomizationService customization) : ICustomizationProfileProvider
    {
        /// <summary>
        /// Starts from the default outfit and applies the saved items to it, so whatever the save
        /// lacks keeps its default. Each read parses the save's entries anew.
        /// </summary>
        public CustomizationProfile Profile
        {
            get
            {
                var profile = customization.DefualtProfile;
                // Prepend puts the body colour first, so the customization entries are applied
                // after it.
                foreach (var id in save.Read<Dictionary<string, string>>(json, "CUSTOMIZATION_PROFILE", []).Values.Prepend(save.Read(json, "CUSTOMIZATION_DEFAULT_BODY_COLOR", "")))
                {
                    // Null ids and ids missing from the current item set are skipped, which leaves
                    // the profile built so far unchanged.
                    if (id is not null && customization.ActualItemsSetConfig.TryGetItemById(id, out var item))
                        profile = profile.With(item.GetCustomizationTypeByType(), item);
                }
                return profile;
            }
        }
    }
}
