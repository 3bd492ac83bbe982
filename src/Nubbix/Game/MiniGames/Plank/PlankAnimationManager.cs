using System.Numerics;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Plays the animation sequences between one plank and the next.</summary>
public sealed class PlankAnimationManager(
    MainCharacterController peppy, PlankCompanionManager companions, BuildingsSpawner spawner, StrapController straps, CameraController camera, PlankUI ui,
    PlankProgressManager progress, PlankAudioManager audio, Waits waits, TimeScale pace)
{
    private const float TipTime = 0.5f;

    /// <summary>Seconds after which a tipping plank hits a gift box and opens it.</summary>
    private const double BoxTipTime = 0.2;

    /// <summary>Distance in world units at which Peppy stops in front of a gift box.</summary>
    private const float BoxDistance = 6;

    public Task SpawnPeppyAnimation() => peppy.Spawn(spawner.BuildingFirst.Place);

    public Task RespawnPeppy(Vector3 place) => peppy.Spawn(place);

    public async Task AliveAnimation()
    {
        var (from, to) = (spawner.BuildingFirst.Place, spawner.BuildingSecond.Place);
        var direction = Vector3.Normalize(to - from);
        var box = spawner.BuildingSecond.BoxSetUp;
        if (box is null)
        {
            await AnimateStrap();
        }
        else
        {
            waits.Forget(AnimateStrap());
            await waits.Delay(BoxTipTime, pace);
        }
        ui.UpdateAfterPlank(progress.Score, progress.LastDelta, progress.BubbleText, camera.ToScreen(to));
        if (progress.BubbleText == BubbleText.Perfect)
            spawner.BuildingSecond.Sparkle();
        companions.AddNavPoint(to);
        if (box is not null)
        {
            await OpenBox(box, to, direction);
        }
        else
        {
            waits.Forget(companions.MoveCharacters(to));
            await peppy.MoveTo(straps.Instance.Node.Position, to);
        }
        peppy.Rotate(to, PlankSpawnLevelManager.OtherThan(direction));
    }

    public async Task AnimationOfDeath()
    {
        await AnimateStrap();
        await peppy.MoveTo(straps.Instance.Node.Position, straps.Instance.End);
        await peppy.Dead();
        straps.DestroyStrap();
    }

    private async Task AnimateStrap()
    {
        audio.TryPlay(PlankMusicType.PlankFallAndHit);
        await straps.Instance.RotateStrap(TipTime);
    }

    /// <summary>A friend comes out of the gift box while Peppy walks up to it. Then the two swap places.</summary>
    private async Task OpenBox(BoxSetUp box, Vector3 place, Vector3 direction)
    {
        var before = place - BoxDistance * direction;
        waits.Forget(companions.MoveCharacters(before));
        var friend = companions.SpawnCompanion(place);
        box.Open();
        audio.TryPlay(PlankMusicType.BoxCrush);
        await peppy.MoveTo(straps.Instance.Node.Position, before);
        waits.Forget(camera.ZoomToObject(place));
        friend.Cheer();
        await peppy.OpenBoxAnimation();
        await waits.Delay(0.2, pace);
        waits.Forget(companions.Move(friend, before));
        await peppy.JumpTo(place);
    }
}
