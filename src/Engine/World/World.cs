namespace Engine;

/// <summary>What can be seen together: the drawn things, cameras and lights of a scene and of those that joined it.</summary>
public sealed class World
{
    private readonly Dictionary<Type, object> _rosters = [];

    /// <summary>Everything of one kind that is active now, for example all cameras.</summary>
    public Roster<T> All<T>() where T : class
    {
        if (!_rosters.TryGetValue(typeof(T), out var roster))
            _rosters[typeof(T)] = roster = new Roster<T>();
        return (Roster<T>)roster;
    }
}
