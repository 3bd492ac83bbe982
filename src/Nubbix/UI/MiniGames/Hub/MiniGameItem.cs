using System.Numerics;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.Analytics;
using Nubbix.UI.Tasks;

namespace Nubbix.UI.MiniGames;

/// <summary>A card in the list of mini games: thumbnail, name, best score and bonus badges.</summary>
public sealed class MiniGameItem(GameEntry entry) : Component
{
    public static readonly Vector2 Size = new(326, 256);

    private const float Border = 6, PictureHeight = 179, PopDelay = 0.05f;

    private static readonly Color LockedCard = Color.Hex("E6DFF2"), LockedPicture = Color.Hex("A79CC4");

    private readonly InvokableEvent _onPlayPressed = new();
    private readonly InvokableEvent _onLockedPressed = new();
    private GameEntry _entry = entry;

    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    public string MiniGameId => _entry.Game.Id.ToString();
    public bool IsLocked => _entry.IsLocked;
    public Button ButtonComponent { get; } = new();

    /// <summary>Raised just before the game loads. Not raised if the pet is too tired to play.</summary>
    public Event OnPlayPressed => _onPlayPressed;
    public Event OnLockedPressed => _onLockedPressed;

    /// <summary>Builds a card. The higher its index in the list, the later it pops in.</summary>
    public static RectNode Template(GameEntry entry, int index)
    {
        var item = new MiniGameItem(entry);
        return new RectNode(item.MiniGameId, item.ButtonComponent, new ButtonSound(), item,
            new ComponentScaleAnimation { FromScale = new(0.6f), Delay = index * PopDelay }) { SizeDelta = Size };
    }

    protected override void OnWake() => ButtonComponent.Clicked += () =>
    {
        if (IsLocked)
            Refuse();
        else
            Play();
    };

    /// <summary>Renews the card whenever the list comes back from under another screen, as the player may have reached the game's level there.</summary>
    protected override void OnEnable()
    {
        _entry = GamesList.Of(Container).FirstOrDefault(entry => entry.Game == _entry.Game) ?? _entry;
        Node.Find("Card")?.Destroy();
        Node.Add(Card(_entry));
    }

    private void Play() =>
        Command.Create<MiniGameLoadCommand>(Container).WithParams(new(_entry.Game.Id, _entry.Multiplier, OnBeforeLoad: _onPlayPressed.Invoke)).Execute();

    /// <summary>Handles a click on a locked game: opens the tasks screen, because tasks raise the player's level, which unlocks the game.</summary>
    private void Refuse()
    {
        _onLockedPressed.Invoke();
        _navigator.Push<TasksScreen>();
        _analytics.TrackEvent("mini_games_screen", "locked_game_click", new Dictionary<string, object> { ["name"] = MiniGameId });
    }

    private static RectNode Card(GameEntry entry)
    {
        var picture = new RectNode("Picture", new Image { Picture = entry.Game.GameThumbnail, Radius = 28, Color = entry.IsLocked ? LockedPicture : Color.White })
            .Stretch(left: Border, right: Border, top: Border, bottom: Size.Y - PictureHeight - Border);
        if (entry.IsLocked)
            picture.Add(new RectNode("Chains", new Image { Picture = "pictures/games/chains", Radius = 28 }).Stretch());
        var name = Caption.Template(entry.Game.GameNameLocalizationKey,
            new Label { Size = 29, Color = entry.IsLocked ? Look.Ink.WithAlpha(0.6f) : Look.Ink, Align = Align.Left, Fits = true, Wraps = true });
        (name.Anchor, name.AnchoredPosition, name.SizeDelta) = (Vector2.Zero, new Vector2(106, 35), new Vector2(164, 62));

        var card = new RectNode("Card", new Surface { Color = entry.IsLocked ? LockedCard : Look.Panel, Lip = Look.PanelLip, Radius = 34, HasShine = false }, picture, name).Stretch();
        card.Add(Score(entry.BestScore, alpha: entry.IsLocked ? 0.6f : 1));
        if (entry.IsLocked)
            card.Add(Lock(entry.LockLevel));
        if (entry.Multiplier > 1)
            card.Add(Badges.Multiplier(entry.Multiplier, new(-46, -36)));
        if (entry.EarnsEgg)
            card.Add(Badges.Egg(62, new Vector2(0, 1), new(40, -38)));
        return card;
    }

    private static RectNode Score(int score, float alpha)
    {
        var star = Thing.Template("star", 40);
        star.AnchoredPosition = new Vector2(-36, 2);
        return new RectNode("Score", new CanvasGroup { Alpha = alpha }, star,
            new RectNode("Best", new Label { Text = $"{score}", Size = 32, Color = Look.Ink, Align = Align.Left, Fits = true })
                { SizeDelta = new Vector2(72, 50), AnchoredPosition = new Vector2(24, 0) })
            { Anchor = new Vector2(1, 0), AnchoredPosition = new Vector2(-68, 34) };
    }

    private static RectNode Lock(int level)
    {
        var sign = Icon.Template("lock", Color.White, 62);
        sign.AnchoredPosition = new Vector2(0, 31);
        var text = Caption.Template("games/level", new Label { Size = 28, Color = Color.White, Outline = Look.Level.Shade(2) }, new { level });
        text.SizeDelta = new Vector2(130, 40);
        return new RectNode("Lock", sign,
            new RectNode("Level", new Surface { Color = Look.Level, Radius = 24, LipHeight = 4 }, text)
                { SizeDelta = new Vector2(140, 48), AnchoredPosition = new Vector2(0, -31) })
            { AnchoredPosition = new Vector2(0, 21) };
    }
}
