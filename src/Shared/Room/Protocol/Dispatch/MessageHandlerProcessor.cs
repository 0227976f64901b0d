using System.Reflection;
using GameServerProtocol.Sources.Extensions;

namespace GameServerProtocol;

/// <summary>Calls the handler that an assembly declares for a message's kind; kinds without one are ignored.</summary>
/// <remarks>The room's handlers are the shared assembly's and a client names its own, so neither side can run the other's.</remarks>
public sealed class MessageHandlerProcessor(Assembly handlers) : IMessageProcessor
{
    private static readonly FuncCacheProvider<Assembly, Dictionary<Type, Type>> HandlerMaps = new(FindHandlers);

    [Dependency] private readonly Container _Container = null!;

    private readonly Dictionary<Type, Type> _MessagesHandlersMap = HandlerMaps.Get(handlers);
    private readonly Dictionary<Type, MessageHandlerWrapper> _HandlersCache = [];

    public MessageHandlerProcessor() : this(typeof(MessageHandlerProcessor).Assembly)
    {
    }

    public void ProcessMessage(Type messageType, object messageData, MessageHeader header)
    {
        if (!_MessagesHandlersMap.TryGetValue(messageType, out var handlerType))
            return;

        if (!_HandlersCache.TryGetValue(handlerType, out var handler))
            _HandlersCache[handlerType] = handler = (MessageHandlerWrapper)Activator.CreateInstance(handlerType)!;

        // Every time, because a client's services come and go while its connection lasts.
        _Container.BuildUp(handlerType, handler);
        handler.MessageObjectReceived(messageData, header);
    }

    private static Dictionary<Type, Type> FindHandlers(Assembly assembly) =>
        TypeScan.Implementing<MessageHandlerWrapper>(assembly)
            .Where(type => type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(MessageHandler<>))
            .ToDictionary(type => type.BaseType!.GenericTypeArguments[0]);
}
