using System.Numerics;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.EggsRoom.Taking;

/// <summary>Drops the player's eggs into the room one at a time.</summary>
public sealed class LootBoxSpawner(ILootBoxService lootBoxes, EggRoomStage stage, Content content, Scene scene, Tweens tweens, Random random, Waits waits, Log log)
    : IInitializable, ITickable
{
    private const float SPAWN_DELAY = 0.25f;

    /// <summary>Maximum number of the player's eggs in the room; more would bury the stand. The rest wait in a queue, but an egg that is won here drops at once.</summary>
    public const int MaxEggsInRoom = 12;

    private const float ViewWidth = 1.5f;

    private static readonly Vector3 SpawnPoint = new(-1.3f, 10, 3.4f), SpawnReach = new(2, 0, 0.5f);

    /// <summary>Corners of the space between the room's invisible walls.</summary>
    private static readonly Vector3 RoomLow = new(-4.5f, 0, -3), RoomHigh = new(4.5f, 30, 6);

    private readonly List<DroppedEgg> _eggs = [];
    private readonly List<LootBoxType> _needToSpawn = [], _won = [];
    private readonly HashSet<LootBoxType> _spawnedTypes = [];

    public IReadOnlyList<DroppedEgg> Eggs => _eggs;

    public void Initialize()
    {
        lootBoxes.OnLootBoxAdded.AddListener(_won.Add, waits.Owner);
        waits.Forget(Drop);
    }

    /// <summary>Brings back eggs that other eggs have pushed through a wall.</summary>
    public void Tick()
    {
        foreach (var egg in _eggs)
        {
            if (Vector3.Clamp(egg.Node.Position, RoomLow, RoomHigh) != egg.Node.Position)
                Respawn(egg);
        }
    }

    public void Spawn(LootBoxType type) => _needToSpawn.Add(type);

    /// <summary>Drops an egg into the room again.</summary>
    public void Respawn(DroppedEgg egg)
    {
        (egg.Body.Velocity, egg.Body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        egg.Node.Position = SpawnPoint;
    }

    /// <summary>Removes a queued egg of this type, or else the newest one in the room.</summary>
    public void DespawnByType(LootBoxType type)
    {
        if (_needToSpawn.Remove(type) || _won.Remove(type))
            return;
        if (_eggs.FindLast(egg => egg.LootBoxType == type) is { } newest)
            DespawnInstance(newest);
        else
            log.Error(_spawnedTypes.Contains(type) ? "Instance list is empty!" : "Container not found!");
    }

    /// <summary>Removes an egg, which shrinks away.</summary>
    public void DespawnInstance(DroppedEgg egg)
    {
        _eggs.Remove(egg);
        if (stage.Taker.DroppedEgg == egg)
            stage.Taker.SetDroppedEgg(null);
        // it can't be picked up while it shrinks
        egg.Body.Enabled = false;
        tweens.Kill(egg.Node);
        tweens.ScaleTo(egg.Node, 0, 0.2f).Ease(Ease.InBack).OnDone(egg.Node.Destroy);
    }

    /// <summary>Pushes aside the eggs that lie between a world position and the camera.</summary>
    public void ClearView(Vector3 place)
    {
        foreach (var egg in _eggs.Where(egg => !egg.Body.IsHeld && egg.Node.Position.Z > place.Z && Math.Abs(egg.Node.Position.X - place.X) < ViewWidth))
            egg.Body.Velocity = new Vector3(egg.Node.Position.X < place.X ? -4 : 4, 2.5f, 0);
    }

    private async Task Drop()
    {
        while (true)
        {
            await waits.Until(() => _won.Count > 0 || _needToSpawn.Count > 0 && _eggs.Count < MaxEggsInRoom);
            var queue = _won.Count > 0 ? _won : _needToSpawn;
            var type = queue[0];
            queue.RemoveAt(0);
            if (lootBoxes.GetLootBoxConfigByType(type) is not { } config)
                continue;
            _spawnedTypes.Add(type);
            var egg = DroppedEgg.Create(content, config);
            egg.Position = SpawnPoint + SpawnReach * new Vector3(random.Range(-1, 1), 0, random.Range(-1, 1));
            egg.Angles = new Vector3(random.Range(-60, 60), random.Range(0, 360), 0);
            _eggs.Add(scene.Root.Add(egg).Get<DroppedEgg>()!);
            await waits.Delay(SPAWN_DELAY);
        }
    }
}
