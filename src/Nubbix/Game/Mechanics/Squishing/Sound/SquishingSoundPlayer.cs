namespace Nubbix.Game.Mechanics.Squishing.Sound;

/// <summary>Plays a stretch sound whose pitch and volume follow the drag speed, and a slap when the last patch is released, louder the further it was pulled.</summary>
public sealed class SquishingSoundPlayer(SquishingSoundConfig config, SquishingController controller, Node soundNode, Random random, Clock clock, Lifetime life)
    : IInitializable
{
    private readonly Dictionary<int, float> _groupsDeltasMap = [];
    private readonly Dictionary<int, AudioSource> _groupsStretchAudioSourcesMap = [];
    private readonly List<AudioSource> _stretchAudioSourcesPool = [];
    private readonly AudioSource _slapSource = soundNode.Add(new AudioSource { Sound = "sounds/squish/slap" });

    public void Initialize()
    {
        controller.OnSquishingStart.AddListener(HandleSquishingStart, life);
        controller.OnSquishing.AddListener(HandleSquishing, life);
        controller.OnSquishingEnd.AddListener(HandleSquishingEnd, life);
    }

    private void HandleSquishingStart(SquishingEvent squishing) => _groupsDeltasMap[squishing.VerticesGroupId] = 0;

    private void HandleSquishing(SquishingEvent squishing)
    {
        var (group, distance) = (squishing.VerticesGroupId, squishing.OffsetDelta.Length());
        var pulled = _groupsDeltasMap[group] += distance;
        if (_groupsStretchAudioSourcesMap.TryGetValue(group, out var source))
        {
            var speed = Math.Clamp(distance / Math.Max(clock.Delta, 0.001f), config.MagnitudeMin, config.MagnitudeMax) * config.DragSensitivity;
            source.Pitch = Towards(source.Pitch, Math.Clamp(speed, config.PitchMin, config.PitchMax), config.PitchChangeSpeed);
            source.Volume = Towards(source.Volume, Math.Clamp(speed, config.VolumeMin, config.VolumeMax), config.VolumeChangeSpeed);
        }
        else if (pulled >= config.TriggerDist)
        {
            _slapSource.Stop();
            _groupsStretchAudioSourcesMap[group] = source = GetStretchAudioSource();
            source.Volume = config.VolumeMin;
            source.Play();
        }
    }

    private void HandleSquishingEnd(SquishingEvent squishing)
    {
        if (_groupsStretchAudioSourcesMap.Remove(squishing.VerticesGroupId, out var source))
            source.Stop();
        _groupsDeltasMap.Remove(squishing.VerticesGroupId);
        if (_groupsDeltasMap.Count > 0)
            return;
        _slapSource.Volume = float.Lerp(config.SoftestSlap, 1, Math.Min(1, squishing.Offset.Length() / config.FullSlapDist));
        _slapSource.Pitch = 0.5f + random.NextSingle();
        _slapSource.Play();
    }

    private AudioSource GetStretchAudioSource()
    {
        var free = _stretchAudioSourcesPool.Find(source => !_groupsStretchAudioSourcesMap.ContainsValue(source));
        if (free is null)
            _stretchAudioSourcesPool.Add(free = soundNode.Add(new AudioSource { Sound = "sounds/squish/stretch", Loop = true }));
        return free;
    }

    private float Towards(float from, float to, float speed) => float.Lerp(from, to, Math.Min(1, speed * clock.Delta));
}
