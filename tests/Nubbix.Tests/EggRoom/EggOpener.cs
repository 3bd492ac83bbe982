using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Services.Scenes;
using Nubbix.Tests.Pet;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Rewards;

namespace Nubbix.Tests.EggRoom;

/// <summary>A bot that plays the egg room with the mouse.</summary>
internal sealed class EggOpener
{
    private readonly PetGame _game;

    /// <summary>Opens the egg room, unless it is already loading, and waits until it is ready.</summary>
    public EggOpener(PetGame game, bool isAlreadyLoading = false) : this(game, isAlreadyLoading, isThere: false) { }

    private EggOpener(PetGame game, bool isAlreadyLoading, bool isThere)
    {
        _game = game;
        if (isThere)
            return;
        if (!isAlreadyLoading)
            game.Host.Do(() => _ = Command.Create<GoToEggRoom>(game.Host.Game.Container).Execute());
        Assert.True(game.Host.RunUntil(() => IsFree), string.Join('\n', game.Host.Log));
        // wait for the loading screen to fade
        game.Host.Run(1);
    }

    /// <summary>Creates the bot for an egg room that is already open, possibly in the middle of opening an egg.</summary>
    public static EggOpener Inside(PetGame game) => new(game, isAlreadyLoading: true, isThere: true);

    public StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);
    public ILootBoxService Boxes => _game.Resolve<ILootBoxService>();
    public EggsRoomState? State => Room?.Container.Resolve<EggsRoomStateMachine>().CurrentState;
    public IReadOnlyList<DroppedEgg> Eggs => Room!.Container.Resolve<LootBoxSpawner>().Eggs;
    public EggRoomStage Stage => Room!.Container.Resolve<EggRoomStage>();

    /// <summary>True if an egg can be chosen: none is being opened, no reward is shown and no scene change is under way.</summary>
    public bool IsFree => State is TakeEggState && Screens.Front is EggRoomScreen && !_game.Resolve<SceneTravel>().IsUnderWay;

    public Scene? Room => _game.Host.Game.Scenes.Find(EggsRoomScene.Name);

    /// <summary>Does one action towards opening all eggs: collects a shown reward, takes an egg or follows the current hint.</summary>
    public void Play()
    {
        if (Screens.Current is PresenterScreen presenter && presenter.Node.GetInChildren<CollectableObject>().FirstOrDefault() is { } card && card.Node.Find("Collect") is RectNode collect)
            // while the Collect button is hidden, the card may show a gift box that has to be clicked first
            _game.Host.Click((collect.IsActive ? collect : card.Picture).MiddleOnScreen);
        else if (IsFree)
            Take();
        else if (State?.Hint is var (from, to))
            _game.Host.Drag(from, to);
        else
            _game.Host.Step();
    }

    public void Take()
    {
        if (Stage.Taker.DroppedEgg is null && Eggs.FirstOrDefault() is { } chosen)
            _game.Host.Click(OnScreen(chosen.Node.WorldPosition));
        _game.Host.Run(1);
        if (Stage.Taker.DroppedEgg is not null)
            _game.Host.Click(OnScreen(Stage.Taker.ButtonPoint));
    }

    public void Press<T>() where T : BaseEggsRoomButton =>
        _game.Host.Click(Room!.Root.GetInChildren<T>().Single().Node.GetInChildren<Button>().Single().Rect.MiddleOnScreen);

    public Vector2 OnScreen(Vector3 place) => Stage.Camera.Camera.ToScreen(place);
}
