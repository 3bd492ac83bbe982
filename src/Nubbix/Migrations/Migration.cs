namespace Nubbix.Migrations;

/// <summary>A one-time conversion of data saved by an earlier version.</summary>
public abstract class Migration
{
    /// <summary>The first version that uses the new format.</summary>
    public abstract Version TargetVersion { get; }

    public abstract void Migrate();
}
