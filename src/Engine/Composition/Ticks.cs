namespace Engine;

/// <summary>Calls the per-frame and fixed-step methods of one container's objects. Other objects can be added and removed at run time.</summary>
public sealed class Ticks(Log log)
{
    private readonly Roster<ITickable> _ticks = new();
    private readonly Roster<ILateTickable> _lateTicks = new();
    private readonly Roster<IFixedTickable> _fixedTicks = new();

    public void Add(object item)
    {
        if (item is ITickable tick)
            _ticks.Add(tick);
        if (item is ILateTickable late)
            _lateTicks.Add(late);
        if (item is IFixedTickable step)
            _fixedTicks.Add(step);
    }

    public void Remove(object item)
    {
        if (item is ITickable tick)
            _ticks.Remove(tick);
        if (item is ILateTickable late)
            _lateTicks.Remove(late);
        if (item is IFixedTickable step)
            _fixedTicks.Remove(step);
    }

    internal void Tick() => Call(_ticks, static item => item.Tick());
    internal void LateTick() => Call(_lateTicks, static item => item.LateTick());
    internal void FixedTick() => Call(_fixedTicks, static item => item.FixedTick());

    private void Call<T>(Roster<T> items, Action<T> tick) where T : class
    {
        foreach (var item in items)
        {
            try { tick(item); }
            catch (Exception exception) { log.Error($"{item.GetType().Name} failed in its tick", exception); }
        }
    }
}
