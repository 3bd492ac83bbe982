/*
 * Advances the modifiers each frame, drops the finished ones and predicts when a property will run
 * empty or full. Levels and modifiers live in the data provider, whose collections are used
 * directly rather than copied. Bootstrap must run first: it loads them and only then lets Tick do
 * any work.
 */
using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Game.Services.Properties;

/// <summary>Applies the modifiers to the pet's properties every frame.</summary>
public sealed class PropertiesService(PropertiesDataProvider data, Clock clock) : IPropertiesService, ITickable
{
    /// <summary>Seconds in a century.</summary>
    private const double MaxSeconds = 3.15e9;

    private readonly List<IPropertyModifier> _finished = [];
    private bool _isRunning;

    public PropertiesSet PropertiesSet => data.Properties;
    public IReadOnlyList<IPropertyModifier> PropertiesModifiers => data.PropertyModifiers;

    public void Bootstrap()
    {
        data.Initialize();
        // Comes after Initialize, which applies the time away, so a restored modifier with this
        // tag can still act on that time before it is dropped.
        data.PropertyModifiers.RemoveAll(modifier => modifier.Tags.Contains(ModifiersTags.DestroyOnRestart));
        _isRunning = true;
    }

    public void Tick()
    {
        if (!_isRunning)
            return;

        var now = clock.SinceStart;
        // An index loop tolerates modifiers being added during Modify. Finished ones are removed
        // after the loop, so that their removal shifts no index in it.
        for (var i = 0; i < data.PropertyModifiers.Count; i++)
        {
            var modifier = data.PropertyModifiers[i];
            modifier.Modify(now);
            if (!modifier.IsAlive())
                _finished.Add(modifier);
        }
        foreach (var modifier in _finished)
            data.PropertyModifiers.Remove(modifier);
        _finished.Clear();
    }

    public IPropertiesService AddPropertyModifier(IPropertyModifier modifier)
    {
        // Bind before adding, because Tick calls Modify on whatever the list holds.
        modifier.SetFromPropertySet(PropertiesSet);
        data.PropertyModifiers.Add(modifier);
        return this;
    }

    public bool RemovePropertyModifier(IPropertyModifier modifier) => data.PropertyModifiers.Remove(modifier);

    /// <summary>
    /// A modifier must carry all the given tags; with no tags, every modifier matches.
    /// </summary>
    public List<IPropertyModifier> GetPropertyModifiers(params IReadOnlyCollection<string> tags) =>
        data.PropertyModifiers.FindAll(modifier => tags.All(modifier.Tags.Contains));

    /// <summary>
    /// A level of 0.5 with a net speed of -0.001 per second gives 500 seconds from now. If the
    /// level isn't falling, returns false and the current time.
    /// </summary>
    public bool TryGetPropertyDrainingTime<T>(out DateTimeOffset date) where T : AbstractProperty
    {
        var speed = ChangeSpeed<T>();
        date = clock.UtcNow;
        if (speed >= 0 || PropertiesSet.Get<T>() is not { } property)
            return false;
        date = After(property.Level.Value / -speed);
        return true;
    }

    public bool TryGetPropertyFillingTime<T>(out DateTimeOffset date) where T : AbstractProperty
    {
        var speed = ChangeSpeed<T>();
        date = clock.UtcNow;
        if (speed <= 0 || PropertiesSet.Get<T>() is not { } property)
            return false;
        date = After((property.Max - property.Level.Value) / speed);
        return true;
    }

    /// <summary>Returns the time this many seconds from now, at most a century ahead, because a very slow rate would overflow the date.</summary>
    private DateTimeOffset After(double seconds) => clock.UtcNow + TimeSpan.FromSeconds(Math.Min(seconds, MaxSeconds));

    /// <summary>
    /// Net change per second, summed over the time-based modifiers of exactly this type; 0 if there
    /// are none.
    /// </summary>
    private double ChangeSpeed<T>() =>
        data.PropertyModifiers.Where(modifier => modifier.PropertyType == typeof(T)).OfType<IModifierByTime>().Sum(modifier => (double)modifier.DiffBySecond);
}
