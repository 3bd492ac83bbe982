/*
 * Builds the debug panel and keeps it current. Initialize adds the rows that need no pet; the need
 * rows and the features' rows follow in Tick, once the home scene has a pet with a view and a
 * state machine. Both Add methods stack rows downwards, with _used as the shared running height.
 * From then on Tick refreshes the labels every frame, and LogState writes state changes to the
 * log. The buttons act directly on the services passed to the constructor.
 */
using System.Globalization;
using System.Numerics;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;

namespace Nubbix.UI.Debug;

/// <summary>A row of buttons that a feature adds to the debug panel: container.Value(new DebugRow("Offers", ("next", ShowNext))).</summary>
public sealed record DebugRow(string Name, params (string Text, Action Do)[] Buttons)
{
    /// <summary>Optional text shown instead of the row's name; it is evaluated every frame.</summary>
    public Func<string>? Text { get; init; }

    /// <summary>If true, the row comes before the other features' rows, so that it can be reached without scrolling.</summary>
    public bool IsPinned { get; init; }
}

/// <summary>Developer panel: changes the pet's needs, skips time, gives items, and shows and logs the pet's state. F1 toggles it.</summary>
public sealed class DebugPanel(
    IPropertiesService properties, IExperienceService experience, IFoodService foods, ILootBoxService lootBoxes, IGifts gifts,
    IReadOnlyList<DebugRow> rows, Scenes scenes, Input input, Scene scene, Log log) : IInitializable, ITickable
{
    private const float Width = 330, Row = 46;

    /// <summary>The panel's height in UI units. It cuts the last visible row in half, to show that the list scrolls.</summary>
    private const float Height = 100 + 14.5f * Row;

    private readonly Label _state = new() { Size = 19, Font = Font.Body, Color = Look.Ink };
    /// <summary>
    /// Filled together with the feature rows on the first tick that finds the pet. While it is
    /// empty, Tick takes those rows as not yet added.
    /// </summary>
    private readonly List<(AbstractProperty Property, Label Label)> _levels = [];
    private readonly List<(DebugRow Row, Label Label)> _rowNames = [];
    private readonly RectNode _panel = new("Debug panel", new Surface { Color = Look.Panel.WithAlpha(0.85f), Radius = 20, HasShadow = false })
    {
        Anchor = new Vector2(0, 1), Pivot = new Vector2(0, 1), AnchoredPosition = new Vector2(0, -130), SizeDelta = new Vector2(Width, Height),
    };
    private readonly RectNode _list = new("Rows") { Anchor = new Vector2(0.5f, 1), Pivot = new Vector2(0.5f, 1) };
    /// <summary>
    /// Height taken up so far, starting with a margin of 10. The 90 high state row brings it to
    /// 100, the fixed part of Height; ordinary rows come after that.
    /// </summary>
    private float _used = 10;
    private string _loggedState = "";

    public void Initialize()
    {
        Add(90, new RectNode("State", _state) { SizeDelta = new Vector2(Width - 20, 90) });
        Add("Time", ("30 min", () => Skip(0.5)), ("8 h", () => Skip(8)), ("10 d", () => Skip(240)));
        Add("Give", ("food", GiveFood), ("eggs", GiveEggs), ("50 xp", () => experience.AddExperience(50)), ("500 xp", () => experience.AddExperience(500)));
        Add("Gifts", ("one of everything", GiveEverything));
        _panel.Add(new Clip());
        _panel.Add(new ScrollList { Content = _list });
        _panel.Add(_list);
        var canvas = new RectNode("Debug", new Canvas { Order = CanvasOrder.Debug }, _panel);
        scene.Root.Add(canvas);
    }

    public void Tick()
    {
        if (input.Pressed.Contains(Key.Debug))
        {
            // Only the panel's node is switched off. Tick keeps running, so state changes are
            // logged while the panel is hidden.
            _panel.IsActive = !_panel.IsActive;
            log.Message($"The debug panel is {(_panel.IsActive ? "shown" : "hidden")}");
        }
        // A row without a Text function, or whose function returns null, shows its plain name.
        foreach (var (row, label) in _rowNames)
            label.Text = row.Text?.Invoke() ?? row.Name;
        if (scenes.Find(EggsRoomScene.Name)?.Container is { } eggs)
        {
            // Once an egg is chosen its type is logged, and until then the name of the room's
            // current state.
            var chosen = eggs.Resolve<EggRoomStage>().Taker.DroppedEgg;
            LogState($"Eggs: {lootBoxes.GetLootBoxesCount()} left, {(chosen is null ? eggs.Resolve<EggsRoomStateMachine>().CurrentState?.GetType().Name : $"{chosen.LootBoxType} is chosen")}");
        }
        // Everything below needs the pet. While the home scene isn't loaded, or its pet has no
        // view or state machine yet, the labels keep their last text.
        if (scenes.Find(HomeScene.Name)?.Container is not { } home || home.Resolve<VivarokInstance>() is not { View: { } view, StateMachine: { } machine })
            return;

        if (_levels.Count == 0)
        {
            AddLevels();
            // Descending order puts true first, so pinned rows lead. The sort is stable, so rows
            // with the same pinning keep the order in which they were supplied. Add runs while
            // AddRange walks the sequence, which places the rows in that order.
            _rowNames.AddRange(rows.OrderByDescending(row => row.IsPinned).Select(row => (row, Add(row.Name, row.Buttons))));
        }
        foreach (var (property, label) in _levels)
            label.Text = string.Create(CultureInfo.InvariantCulture, $"{property.Type} {property.Level.Value:0.00}");
        var (state, action, need) = (machine.CurrentState?.GetType().Name, view.Animator.Actions.Current?.Name, home.Resolve<ContextControlSystem>().CurrentContext?.ContextType);
        LogState($"{need}: {state} {action}");
        // Without a current action the pet's idle move is shown in its place; the log line leaves
        // it empty.
        _state.Text = $"""
            {state} {action ?? view.IdleMove}
            need: {need}
            level {experience.Level}, {experience.CurrentXP:0} of {experience.TargetXP:0}
            """;
    }

    private void LogState(string state)
    {
        // Called every frame, so only a text that differs from the last one is logged.
        if (state == _loggedState)
            return;
        _loggedState = state;
        log.Message(state);
    }

    private void AddLevels()
    {
        foreach (var property in properties.PropertiesSet.Where(property => property is not CombinedProperty))
        {
            // The buttons pass differences, not targets: "0" asks for a change of -1 and "1" for
            // +1. They end at exactly 0 and 1 only as far as UpdateLevelValue stops there.
            var label = Add($"{property.Type}", ("0", () => Change(property, -1)), ("-", () => Change(property, -0.1f)), ("+", () => Change(property, 0.1f)), ("1", () => Change(property, 1)));
            _levels.Add((property, label));
        }
    }

    private void Change(AbstractProperty property, float difference)
    {
        property.UpdateLevelValue(difference);
        // Logs the level read back after the update, which needn't be the old level plus the
        // difference.
        log.Message(string.Create(CultureInfo.InvariantCulture, $"{property.Type} is now {property.Level.Value:0.00}"));
    }

    /// <summary>Simulates elapsed time for the pet, and for the garden if its scene is loaded.</summary>
    private void Skip(double hours)
    {
        // Only modifiers that can work by time intervals take part. They are told how much time
        // has passed; the scene's clock itself isn't moved.
        foreach (var modifier in properties.PropertiesModifiers.OfType<IModifierByTime>())
            modifier.ModifyByTimeInterval(TimeSpan.FromHours(hours), scene.Clock.SinceStart);
        // If the garden isn't loaded, the null check ends the whole chain and nothing is resolved.
        scenes.Find(GardenScene.Name)?.Container.Resolve<GardenCareTaker>().Skip(TimeSpan.FromHours(hours));
    }

    private void GiveFood()
    {
        // Goes through the enum, so a new food type is included without a change here.
        foreach (var type in Enum.GetValues<FoodType>())
            foods.AddFood(type, 5);
    }

    private void GiveEggs()
    {
        foreach (var type in Enum.GetValues<LootBoxType>())
            lootBoxes.AddLootBox(type, 1);
    }

    /// <summary>Gives one reward of each kind, to show every reward card.</summary>
    private void GiveEverything() => gifts.Give(
        new FoodLevelReward { FoodType = FoodType.Cake },
        new SoapLevelReward { SoapType = SoapType.Turtle },
        new CustomizationLevelReward { ItemId = "cat_hat" },
        new ExperienceLevelReward { Experience = 10 },
        new GardenActionReward { Amount = 5 },
        new SubstanceLevelReward { FoodType = FoodType.Burger },
        new MiniGameReward { MiniGameId = MiniGameType.Snake },
        new LootBoxLevelReward { LootBoxType = LootBoxType.AllReward },
        new DuplicateCustomizationLevelReward
        {
            Config = new("cat_hat", new FoodLevelReward { FoodType = FoodType.Apple }, new SoapLevelReward { SoapType = SoapType.Rainbow }),
        },
        new GardenToolLevelReward { ToolType = GardenToolType.WateringCan });

    private Label Add(string name, params ReadOnlySpan<(string Text, Action Do)> buttons)
    {
        const float nameWidth = 130;
        var label = new Label { Text = name, Size = 19, Font = Font.Body, Color = Look.Ink, Fits = true };
        // The buttons share what the name leaves: 330 - 130 - 20 = 180, so three get 60 each and
        // four get 45. With no buttons the float division gives infinity, but the loop doesn't run
        // and the row is just a name.
        var width = (Width - nameWidth - 20) / buttons.Length;
        // Places are measured from the row's centre, so the name's middle is at (130 - 330) / 2 +
        // 6 = -94.
        var row = new RectNode(name, new RectNode("Name", label) { SizeDelta = new Vector2(nameWidth, Row), AnchoredPosition = new Vector2((nameWidth - Width) / 2 + 6, 0) });
        for (var i = 0; i < buttons.Length; i++)
        {
            var button = new Button();
            // The delegate is attached directly, because a lambda can't capture the span.
            button.Clicked += buttons[i].Do;
            // Button centres start from 130 - 165 + 10 = -25. With three buttons they are at 5, 65
            // and 125, each 54 wide, which leaves gaps of 6.
            row.Add(new RectNode(buttons[i].Text, button, new Surface { Color = Look.Level, HasShadow = false },
                new RectNode("Text", new Label { Text = buttons[i].Text, Size = 17, Color = Color.White, Fits = true }) { SizeDelta = new Vector2(width - 14, Row) })
            { SizeDelta = new Vector2(width - 6, Row - 8), AnchoredPosition = new Vector2(nameWidth - Width / 2 + 10 + width * (i + 0.5f), 0) });
        }
        Add(Row, row);
        return label;
    }

    private void Add(float height, RectNode row)
    {
        (row.AnchorMin, row.AnchorMax) = (new Vector2(0.5f, 1), new Vector2(0.5f, 1));
        // Rows hang from the list's top edge and y grows upwards, hence the minus signs. The first
        // row, 90 high, is centred at -10 - 45 = -55; the next, 46 high, at -100 - 23 = -123.
        row.AnchoredPosition = new Vector2(0, -_used - height / 2);
        _used += height;
        // The list grows with each row, plus a bottom margin of 10, so that its size matches the
        // content to scroll.
        _list.SizeDelta = new Vector2(Width, _used + 10);
        _list.Add(row);
    }
}
