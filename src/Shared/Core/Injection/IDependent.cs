namespace EngineDI;

/// <summary>Finishes its set-up once its dependency fields are filled.</summary>
public interface IDependent
{
    void OnInjected();
}
