/*
 * Feeds the pet by taps and drags and checks the food count, the mouth, the satiety level and the
 * state of the pet. The test class makes a new game for each test, with three apples and one cake,
 * goes to the table and sets satiety to 0.3, so most expected numbers start from there. A piece in
 * the hand lowers only the counter on the shelf, while the real count drops when the piece is
 * eaten. Two tests start a further game with its own tuning.
 */
using System.Numerics;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

public sealed class FeedingTests : IDisposable
{
    /// <summary>
    /// An impact is in hundredths of the level: an apple's 15 raises satiety from 0.3 to 0.45, and
    /// a cake's 20 raises it to 0.5.
    /// </summary>
    private readonly PetGame _game = new(tuning:
    [
        ("initialFoods", """[{"type": "Apple", "count": 3}, {"type": "Cake", "count": 1}]"""),
        ("foodsImpact", """[{"type": "Apple", "properties": [{"type": "Satiety", "impact": 15}]}, {"type": "Cake", "properties": [{"type": "Satiety", "impact": 20}]}]"""),
    ]);

    private readonly Player _player;

    public FeedingTests()
    {
        _player = new Player(_game);
        _player.GoTo("Satiety");
        _game.Set(PropertyType.Satiety, 0.3f);
    }

    /// <summary>
    /// Runs after each test, so an error noted by the player fails a test whose own assertions
    /// passed.
    /// </summary>
    public void Dispose()
    {
        Assert.Empty(_player.Errors);
        _game.Dispose();
    }

    private float MouthOpening => _game.Pet.View!.Animator.GetFloat(nameof(BlendType.OpenMouth));
    private FoodItem Item(FoodType food) => _player.Find($"{food}")!.Get<FoodItem>()!;

    [Fact]
    public void A_substance_with_a_count_of_zero_keeps_its_record()
    {
        using var folder = new TemporaryFolder();
        // The first visit takes the record from the tuning and the second finds it in the save.
        // Neither may drop it for having nothing left.
        for (var visit = 0; visit < 2; visit++)
        {
            using var game = new PetGame(folder.Path, tuning: ("initialSubstances", """[{"type": "Cake", "count": 0}]"""));
            Assert.Equal((FoodType.Cake, 0), (Assert.Single(game.Foods.SubstancesRecords).Type, game.Foods.SubstancesRecords[0].Count));
        }
    }

    [Fact]
    public void Food_that_is_dragged_into_the_mouth_is_eaten()
    {
        // The mouth opens further as the food comes nearer: hardly at 290 units, about halfway at
        // 150.
        _player.Hold(FoodType.Apple, _player.Mouth - new Vector2(290, 0));
        Assert.InRange(MouthOpening, 0.01f, 0.1f);
        _player.Move(_player.Mouth - new Vector2(150, 0));
        Assert.InRange(MouthOpening, 0.4f, 0.6f);
        Assert.Equal("2", Item(FoodType.Apple).Counter.CountText.Text);

        _player.Release(_player.Mouth - new Vector2(150, 0));
        _player.Host.Run(1);
        Assert.IsType<EatingState>(_game.Machine.CurrentState);
        _player.Host.Run(2);
        Assert.Equal(2, _player.Count(FoodType.Apple));
        // 0.3 plus 0.15 makes 0.45, and the range leaves room for satiety to sink a little
        // meanwhile.
        Assert.InRange(_game.Level(PropertyType.Satiety), 0.44f, 0.46f);
        Assert.IsType<FoodReactionState>(_game.Machine.CurrentState);
    }

    [Fact]
    public void The_mouth_closes_at_once_on_every_bite()
    {
        _game.Set(PropertyType.Mood, 1);
        for (var bite = 0; bite < 2; bite++)
        {
            // The second bite must start from rest, after the reaction to the first one has ended.
            _player.Host.RunUntil(() => _game.Machine.CurrentState is IdleState);
            _player.Host.Run(2);
            _player.Click("Apple");
            Assert.True(_player.Host.RunUntil(() => _game.Machine.CurrentState is EatingState));
            _player.Host.Run(0.1);
            Assert.InRange(_game.Pet.View!.Animator.Pose[Dial.MouthClosed], 0.8f, 1);
        }
    }

    [Fact]
    public void Food_that_is_dropped_elsewhere_flies_back_and_can_be_caught_on_the_way()
    {
        // This is 60 units beyond the mouth's reach, so letting go here must not feed the pet.
        var miss = _player.Mouth + new Vector2(0, FoodItem.MouthReach + 60);
        _player.Hold(FoodType.Cake, miss);
        _player.Release(miss);
        _player.Host.Run(0.1);
        // The cake has been flying for only 0.1 seconds, so it is caught in the air. The old
        // flight must not put it back on the shelf during the next second.
        _player.Hold(FoodType.Cake, miss);
        _player.Host.Run(1);
        Assert.Null(_player.Find("Cake/Piece"));

        _player.Release(miss);
        _player.Host.Run(1);
        Assert.Equal((1, 0), (_player.Count(FoodType.Cake), MouthOpening));
        Assert.InRange(Vector2.Distance(_player.PlaceOf("Cake"), _player.PlaceOf("Cake/Piece")), 0, 1);
    }

    [Fact]
    public void The_shadow_of_a_tapped_food_fades_when_the_food_leaves_the_shelf()
    {
        var shadow = _player.Find("Cake/Shadow")!.Get<Image>()!;
        _player.Click("Cake");
        _player.Host.Run(0.1);
        // At 0.1 seconds the shadow is still full, and by 0.5 seconds it must be gone.
        Assert.Equal(1, shadow.Color.A);
        _player.Host.Run(0.4);
        Assert.Equal(0, shadow.Color.A);
    }

    [Fact]
    public void A_dirty_pet_refuses_dragged_food()
    {
        _game.Set(PropertyType.Washing, 0);
        _game.Set(PropertyType.Cleaning, 0);
        var need = _player.PlaceOf("Bottom panel/Hygiene/Face");
        _player.Hold(FoodType.Apple, _player.Mouth);
        Assert.Equal("Refusing", _game.Pet.View!.Animator.Actions.Current!.Name);
        _player.Host.Run(0.2);
        // The face in the bottom panel has to move by more than 10 units from where it was before
        // the refusal, drawing the eye to the unmet need.
        Assert.True(_player.PlaceOf("Bottom panel/Hygiene/Face").Y > need.Y + 10, "the player should see why");
        _player.Release(_player.Mouth);
        _player.Host.Run(3);
        Assert.Equal((3, 0), (_player.Count(FoodType.Apple), MouthOpening));
    }

    [Fact]
    public void An_unreadable_list_of_restrictions_from_the_server_blocks_no_food()
    {
        using var game = new PetGame(tuning: PetGame.FiftyCakes, change: container => container.Value<ISplitwell>(new Experiments(("feedingRestrictions", "nonsense"))));
        var player = new Player(game);
        player.GoTo("Satiety");
        game.Set(PropertyType.Washing, 0);
        game.Set(PropertyType.Cleaning, 0);
        player.Hold(FoodType.Cake, player.Mouth);
        // The pet is just as dirty as in the test before, but one of the fifty cakes is in the
        // hand, so the food wasn't refused.
        Assert.Equal("49", player.Find("Cake")!.Get<FoodItem>()!.Counter.CountText.Text);
    }

    [Fact]
    public void The_last_piece_is_eaten_once_and_the_empty_shelf_offers_a_food_box()
    {
        // Ten quick taps on a single cake check that it isn't eaten more than once. A second
        // helping would bring satiety to 0.7 instead of 0.5.
        for (var tap = 0; tap < 10; tap++)
        {
            _player.Click("Cake");
            _player.Host.Run(0.15);
        }
        _player.Host.Run(3);
        Assert.Equal((0, null), (_player.Count(FoodType.Cake), _player.Find("Cake")));
        Assert.Equal(0.5f, _game.Level(PropertyType.Satiety), 0.01f);

        for (var meal = 0; meal < 3; meal++)
        {
            _player.Click("Apple");
            _player.Host.Run(6);
        }
        Assert.Equal(0, _game.Foods.GetFoodRecordsCount());
        Assert.True(_player.Find("Empty shelf")!.IsActive);

        _player.Click("Food box");
        _player.Host.Run(1);
        Assert.NotEqual(0, _game.Foods.GetFoodRecordsCount());
        Assert.False(_player.Find("Empty shelf")!.IsActive);
    }

    [Fact]
    public void A_lost_focus_drops_what_was_held()
    {
        _player.Hold(FoodType.Apple, new Vector2(100, 900));
        _player.Host.Game.SetFocus(false);
        _player.Host.Run(1);
        _player.Host.Game.SetFocus(true);
        Assert.Equal((3, 0), (_player.Count(FoodType.Apple), MouthOpening));
        _player.Click("Apple");
        _player.Host.Run(4);
        Assert.Equal(2, _player.Count(FoodType.Apple));
    }

    /// <summary>
    /// After 0 or 0.3 seconds the apple isn't eaten yet and must return, leaving 3. After 1.5
    /// seconds it counts as eaten, leaving 2.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(0.3, 3)]
    [InlineData(1.5, 2)]
    public void Leaving_the_table_loses_no_food(double secondsAfterTap, int left)
    {
        // The subscription lasts for the whole test, so neither the meal nor the walk to another
        // need and back may fire the signal.
        _game.Resolve<SignalBus>().Subscribe<ContextActivatedSignal>(() => Assert.Fail("A meal counts as an activity of another context"));
        _player.Click("Apple");
        _player.Host.Run(secondsAfterTap);
        _player.GoTo("Mood");
        _player.Host.Run(4);
        _player.GoTo("Satiety");
        Assert.Equal(left, _player.Count(FoodType.Apple));
        // The meals at the table keep a count of their own, which has to agree with the stock.
        Assert.Equal(left, _game.Home.Container.Resolve<Meals>().Left(FoodType.Apple));
        Assert.Equal(left < 3, _game.Level(PropertyType.Satiety) > 0.4f);
    }

    [Fact]
    public void Food_given_to_a_squished_pet_waits_until_it_can_chew()
    {
        var belly = _player.Mouth - new Vector2(0, 60);
        // Pointer 1 stays down on the belly while the apple is tapped, so the pet is squished
        // until the matching Up with the same number.
        _player.Host.Game.Input.Down(1, belly);
        _player.Host.Step();
        Assert.IsType<BodyInteractionState>(_game.Machine.CurrentState);
        _player.Click("Apple");
        _player.Host.Run(3);
        Assert.Equal(3, _player.Count(FoodType.Apple));

        _player.Host.Game.Input.Up(1, belly);
        _player.Host.Run(1);
        Assert.IsType<EatingState>(_game.Machine.CurrentState);
        _player.Host.Run(3);
        Assert.Equal(2, _player.Count(FoodType.Apple));
    }
}
