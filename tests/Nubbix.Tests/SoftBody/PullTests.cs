using System.Numerics;
using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.SoftBody;

/// <summary>Tests squishing on the real pet model with simulated pointer input.</summary>
public class PullTests
{
    private static readonly Vector2 Cheek = new(470, 500);

    [Theory]
    [InlineData(20)]
    [InlineData(60)]
    [InlineData(144)]
    public void Any_pull_that_the_window_allows_ends_at_rest_within_two_seconds(int framesPerSecond)
    {
        using var game = new PetGame();
        var mesh = game.Pet.View!.UpdateableMesh;
        var frame = 1f / framesPerSecond;
        var random = new Random(3);
        for (var i = 0; i < 12; i++)
        {
            game.Set(PropertyType.Energy, 1);
            var from = new Vector2(random.Next(230, 490), random.Next(360, 580));
            var to = new Vector2(random.Next(720), random.Next(1280));
            game.Host.Game.Input.Down(Input.Mouse, from);
            game.Host.Run(0.1, frame);
            Assert.True(mesh.IsUpdating, $"no skin at {from}");
            game.Host.Game.Input.Move(Input.Mouse, to);
            game.Host.Run(0.4, frame);
            Assert.InRange(Furthest(mesh), 0.05f, 6);
            game.Host.Game.Input.Up(Input.Mouse, to);
            game.Host.Run(2, frame);
            Assert.True(Furthest(mesh) < 0.05f, $"pulled from {from} to {to}, still {Furthest(mesh):F2} away");
        }
    }

    /// <summary>The grabbed vertex stays under the pointer on screen, even while the pointer moves and the pet animates.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(60)]
    [InlineData(144)]
    public void Skin_follows_the_pointer_in_the_same_frame(int framesPerSecond)
    {
        using var game = new PetGame();
        // let the pet's initial pose settle
        game.Host.Run(1);
        var (view, camera) = (game.Pet.View!, game.Home.Container.Resolve<Camera>(GameplayCameraInstaller.CameraId));
        foreach (var way in new Vector2[] { new(150, 20), new(-60, 100), new(90, 130) })
        {
            game.Set(PropertyType.Energy, 1);
            var skin = view.Renderer.Mesh!;
            var held = skin.Indices[3 * MeshRay.Cast(camera.ScreenRay(Cheek), skin, view.Renderer.Node)!.Value.Triangle];
            var from = Seen();
            game.Host.Game.Input.Down(Input.Mouse, from);
            game.Host.Step(1f / framesPerSecond);
            for (var time = 0f; time < 0.4f; time += 1f / framesPerSecond)
            {
                var finger = from + way * Math.Min(1, time / 0.2f);
                game.Host.Game.Input.Move(Input.Mouse, finger);
                game.Host.Step(1f / framesPerSecond);
                var away = Vector2.Distance(finger, Seen());
                Assert.True(away < 8, $"after {time:F2} s towards {way} the skin is {away:F0} away from the finger");
            }
            game.Host.Game.Input.Up(Input.Mouse, from + way);
            game.Host.Run(2.5);

            Vector2 Seen() => camera.ToScreen(view.Renderer.Node.ToWorld(skin.Positions[held]));
        }
    }

    [Fact]
    public void Only_the_poked_eye_shuts()
    {
        using var game = new PetGame();
        game.Set(PropertyType.Mood, 0.7f);
        game.Host.Run(3);
        game.Host.Game.Input.Down(Input.Mouse, new Vector2(430, 555));
        var mostApart = 0f;
        for (var frame = 0; frame < 30; frame++)
        {
            game.Host.Step();
            mostApart = Math.Max(mostApart, Lid("Left") - Lid("Right"));
        }
        Assert.True(mostApart > 0.4f, $"{mostApart}");

        float Lid(string side) => game.Pet.View!.Find($"{side}UpperLid").Rotation.X;
    }

    /// <summary>The loudness of the stretch sound doesn't depend on the frame rate, and a longer pull gives a louder slap.</summary>
    [Fact]
    public void Stretch_and_slap_volumes_follow_the_pull()
    {
        var (slow, usual, fast) = (Pull(20, 150), Pull(60, 150), Pull(144, 150));
        Assert.InRange(slow.Stretch, 0.3f, 1);
        Assert.Equal(slow.Stretch, usual.Stretch, 0.15f);
        Assert.Equal(slow.Stretch, fast.Stretch, 0.15f);
        Assert.True(usual.Slap > 2 * Pull(60, 0).Slap);

        static (float Stretch, float Slap) Pull(int framesPerSecond, float way)
        {
            using var game = new PetGame();
            AudioSource[] Sounds(string name) => [.. game.Home.Root.GetInChildren<AudioSource>().Where(source => source.Clip == game.Home.Container.Resolve<Content>().Load<AudioClip>($"sounds/squish/{name}"))];
            var stretch = 0f;
            game.Host.Game.Input.Down(Input.Mouse, Cheek);
            game.Host.Step(1f / framesPerSecond);
            for (var time = 0f; time < 0.4f; time += 1f / framesPerSecond)
            {
                game.Host.Game.Input.Move(Input.Mouse, Cheek + new Vector2(way * time / 0.4f, 0));
                game.Host.Step(1f / framesPerSecond);
                stretch = Sounds("stretch").Select(source => source.Volume).Append(stretch).Max();
            }
            game.Host.Game.Input.Up(Input.Mouse, Cheek + new Vector2(way, 0));
            game.Host.Step();
            return (stretch, Assert.Single(Sounds("slap"), source => source.IsPlaying).Volume);
        }
    }

    /// <summary>For any pull, the eyes overlap neither each other nor the mouth, and the body roughly keeps its volume.</summary>
    [Fact]
    public void Face_parts_stay_apart_and_volume_is_kept_for_any_pull()
    {
        const float Frame = 0.05f;
        using var game = new PetGame();
        var view = game.Pet.View!;
        var (left, right, mouth) = (view.Find("LeftEye"), view.Find("RightEye"), view.Find("BottomJaw"));
        var (eyesAtRest, restVolume) = (Seen(left, right), Volume(view.UpdateableMesh));
        var random = new Random(4);
        for (var i = 0; i < 40; i++)
        {
            game.Set(PropertyType.Energy, 1);
            var from = new Vector2(random.Next(230, 490), random.Next(300, 640));
            var to = from + 300 * Vector2.Normalize(new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f));
            game.Host.Game.Input.Down(Input.Mouse, from);
            game.Host.Run(0.1, Frame);
            game.Host.Game.Input.Move(Input.Mouse, to);
            game.Host.Run(0.5, Frame);
            var pull = $"pulled from {from} to {to}";
            Assert.True(Seen(left, right) > 0.85f * eyesAtRest, $"{pull}, the eyes are {Seen(left, right):F2} apart");
            Assert.True(Math.Min(Seen(left, mouth), Seen(right, mouth)) > 0.8f, $"{pull}, an eye is in the mouth");
            Assert.True(Volume(view.UpdateableMesh) / restVolume is > 0.75f and < 1.3f, $"{pull}, the volume is {Volume(view.UpdateableMesh) / restVolume:P0} of the rest volume");
            game.Host.Game.Input.Up(Input.Mouse, to);
            game.Host.Run(2, Frame);
        }

        static float Seen(Node a, Node b) => Vector2.Distance(new(a.Position.X, a.Position.Y), new(b.Position.X, b.Position.Y));
    }

    private static float Volume(UpdateableMesh mesh)
    {
        var (sum, corners) = (0f, mesh.Mesh.Indices);
        var at = mesh.CurrentVertices;
        for (var i = 0; i < corners.Length; i += 3)
            sum += Vector3.Dot(at[corners[i]], Vector3.Cross(at[corners[i + 1]], at[corners[i + 2]])) / 6;
        return sum;
    }

    [Fact]
    public void Two_fingers_hold_two_patches_and_losing_focus_releases_both()
    {
        using var game = new PetGame();
        game.Host.Game.Input.Down(1, Cheek);
        game.Host.Game.Input.Down(2, new Vector2(720 - Cheek.X, Cheek.Y));
        game.Host.Run(0.5);
        Assert.IsType<BodyInteractionState>(game.Machine.CurrentState);

        game.Host.Game.Input.Up(1, Cheek);
        game.Host.Run(0.2);
        Assert.IsType<BodyInteractionState>(game.Machine.CurrentState);

        // a tool that lets go of the skin doesn't freeze the patch that is still held
        game.Pet.View!.UpdateableMesh.StopUpdateMesh(0.1f);
        game.Host.Run(0.3);
        Assert.True(game.Pet.View.UpdateableMesh.IsUpdating);

        game.Host.Game.SetFocus(false);
        game.Host.Run(3.5);
        Assert.IsNotType<BodyInteractionState>(game.Machine.CurrentState);
        Assert.False(game.Pet.View.UpdateableMesh.IsUpdating);
    }

    [Fact]
    public void A_tap_changes_nothing_a_long_pull_raises_the_mood_and_a_dirty_pet_refuses()
    {
        using var game = new PetGame();
        game.Host.Click(Cheek);
        Assert.Equal(0, game.Level(PropertyType.Mood), 0.001);

        game.Host.Drag(Cheek, new Vector2(20, 560), frames: 20);
        Assert.InRange(game.Level(PropertyType.Mood), 0.05f, 0.1f);

        game.Set(PropertyType.Washing, 0.1f);
        game.Host.Run(3.5);
        game.Host.Drag(Cheek, new Vector2(20, 560), frames: 20);
        Assert.False(game.Pet.View!.UpdateableMesh.IsUpdating);
    }

    [Fact]
    public void The_lessons_squishing_rules_hold_until_the_next_home()
    {
        using var game = new PetGame(tuning: [("skipTutorial", "false"), ("tutorialSquishingByActionImpact", """[{"type": "Energy", "impact": -40}]""")]);
        var energy = game.Level(PropertyType.Energy);
        game.Host.Drag(Cheek, Cheek + new Vector2(100, 0), frames: 20);
        Assert.Equal(energy - 0.4f, game.Level(PropertyType.Energy), 0.01);

        // after the lesson the distance counts, but a dirty pet doesn't refuse yet
        game.Host.Do(() => game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.Squishing));
        game.Set(PropertyType.Washing, 0);
        game.Host.Drag(Cheek, Cheek + new Vector2(180, 0), frames: 20);
        Assert.Equal(energy - 0.5f, game.Level(PropertyType.Energy), 0.01);
    }

    private static float Furthest(UpdateableMesh mesh)
    {
        var furthest = 0f;
        for (var i = 0; i < mesh.VerticesCount; i++)
            furthest = Math.Max(furthest, Vector3.Distance(mesh.CurrentVertices[i], mesh.OriginalVertices[i]));
        return furthest;
    }
}
