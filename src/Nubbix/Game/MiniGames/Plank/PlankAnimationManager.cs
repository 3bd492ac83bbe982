using System.Numerics;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Plays the animation sequences between one plank and the next.</summary>
public sealed class PlankAnimationManager(
    MainCharacterController peppy, PlankCompanionManager companions, BuildingsSpawner spawner, StrapController straps, CameraController camera, PlankUI ui,
    PlankProgressManager progress, PlankAudioManager audio, Waits waits, TimeScale pace)
{
    private const float TipTime = 0.5f;

    /// <summary>Distance in world units at which Peppy stops in front of a gift box.</summary>
    private const float BoxDistance = 6;

    public Task SpawnPeppyAnimation() => peppy.Spawn(spawner.BuildingFirst.Place);

    public Task RespawnPeppy(Vector3 place) => peppy.Spawn(place);

    public async Task AliveAnimation()
    {
        var (from, to) = (spawner.BuildingFirst.Place, spawner.BuildingSecond.Place);
        var direction = Vector3.Normalize(to - from);
        await AnimateStrap();
        ui.UpdateAfterPlank(progress.LastDelta, progress.BubbleText, camera.ToScreen(to));
        if (progress.BubbleText == BubbleText.Perfect)
            spawner.BuildingSecond.Sparkle();
        companions.AddNavPoint(to);
        if (spawner.BuildingSecond.BoxSetUp is { } box)
            await OpenBox(box, to, direction);
        else
            await Task.WhenAll(companions.MoveCharacters(to), peppy.MoveTo(straps.Instance.Node.Position, to));
        peppy.Rotate(to, PlankSpawnLevelManager.OtherThan(direction));
    }

    public async Task AnimationOfDeath()
    {
        await AnimateStrap();
        await peppy.MoveTo(straps.Instance.Node.Position, straps.Instance.End);
        await peppy.Dead();
        straps.Instance.Fall();
    }

    private async Task AnimateStrap()
    {
        audio.TryPlay(PlankMusicType.PlankFallAndHit);
        await straps.Instance.RotateStrap(TipTime);
    }

    /// <summary>Peppy stops in front of the gift box, a friend jumps out, and the two swap places.</summary>
    private async Task OpenBox(BoxSetUp box, Vector3 place, Vector3 direction)
    {
        var before = place - BoxDistance * direction;
        await Task.WhenAll(companions.MoveCharacters(before), peppy.MoveTo(straps.Instance.Node.Position, before));
        waits.Forget(camera.ZoomToObject(place));
        audio.TryPlay(PlankMusicType.BoxCrush);
        box.Open();
        var friend = companions.SpawnCompanion(place);
        await peppy.OpenBoxAnimation();
        friend.Cheer();
        await waits.Delay(1, pace);
        waits.Forget(companions.Move(friend, before));
        await peppy.JumpTo(place);
    }
}
